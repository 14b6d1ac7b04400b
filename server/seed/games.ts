import { answerOf, GAMES, SKIPPED } from '../arcade/dailyGame';
import { pick } from '../data/ids';
import type { GameRecord } from '../data/types';
import type { World } from '../data/World';
import { userId } from './people';
import { localDay } from './time';

const PLAYERS: Record<string, number> = { ann: 70, hugo: 24, jonah: 18, esme: 15, quinn: 11, maya: 6 };
const WRONG = ['The Godfather', 'Toy Story', 'Dune', 'Alien', 'Coco', 'Moonlight'];

function seedGame(
  world: World,
  handle: string,
  game: string,
  days: number,
  status: GameRecord['status'],
  count: number,
) {
  const date = localDay(days);
  const { _id: answer, title: right } = answerOf(game, date);
  const wrong = [SKIPPED, ...WRONG.filter((title) => title !== right)].slice(
    0,
    status === 'VICTORY' ? count - 1 : count,
  );
  const guesses = status === 'VICTORY' ? [...wrong, right] : wrong;
  const timeRemainingMs = status === 'DEFEAT' ? 0 : (GAMES[game]?.seconds ?? 0) * 1000 * 0.4;
  const userOf = userId(handle);
  const _id = `${userOf}/${game}/${date}`;
  world.games.add({ _id, userId: userOf, game, date, status, answer, guesses, timeRemainingMs });
}

/**
 * Adds past games for several players, with some days missing. Today, Ann has won one, lost one, started one and not
 * played one.
 */
export function seedGames(world: World) {
  for (const [handle, days] of Object.entries(PLAYERS)) {
    for (const game of Object.keys(GAMES)) {
      for (let day = days; day > 0; day -= 1) {
        const luck = pick(`${handle} ${game} ${day}`, 12);
        if (luck > 10) continue;
        seedGame(world, handle, game, day, luck > 9 ? 'DEFEAT' : 'VICTORY', luck > 9 ? 6 : 1 + (luck % 5));
      }
    }
  }
  seedGame(world, 'ann', 'cinequip', 0, 'VICTORY', 1);
  seedGame(world, 'ann', 'streamquip', 0, 'DEFEAT', 6);
  seedGame(world, 'ann', 'pagequip', 0, 'IN_PROGRESS', 2);
}
