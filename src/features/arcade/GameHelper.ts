import { arcadeEvents } from '@/analytics/events/arcade';
import type { GameDay } from '@/api/routes/misc';
import { Constants } from '@/core/Constants';
import { showText } from '@/nav/copyText';
import { overlays } from '@/nav/overlays';
import { gameOf, type Game } from './Games';

const keycap = (digit: string) => `${digit}\uFE0F\u20E3`;

/** Converts seconds to keycap emojis, at most two digits. */
const getSecondEmojis = (seconds: number) => Array.from(String(seconds).slice(0, 2), keycap).join('');

const linkTo = (gameId: string) => `${Constants.KORVANTA_APP_URL}games/${gameId}`;

/**
 * Returns a colored square for each allowed guess: green for correct, red for wrong, black for skipped and white for
 * unused.
 */
const squares = ({ MAX_GUESSES }: Game['config'], { guesses = [], gameResult }: GameDay) =>
  Array.from({ length: MAX_GUESSES }, (_, at) => {
    if (gameResult === 'VICTORY' && at === guesses.length - 1) return '🟩 ';
    if (guesses[at] === '(skipped)') return '⬛️ ';
    return guesses[at] ? '🟥 ' : '⬜️ ';
  }).join('');

function timeLine({ GAME_TIME_IN_MS }: Game['config'], { gameClock, timeRemainingMs }: GameDay) {
  // The reported time left may be longer than a game lasts, which would give a negative number.
  const seconds = Math.max(0, Math.ceil((GAME_TIME_IN_MS - (gameClock || timeRemainingMs || 0)) / 1000));
  return ` ⌛ ${getSecondEmojis(seconds)} ${seconds === 1 ? 'second' : 'seconds'} `;
}

/** Returns the text for sharing a day's result. If there is no result yet, returns an invitation to the game. */
function shareText(gameId: string, day?: GameDay | null) {
  const game = gameOf(gameId);
  if (!game) return '';
  const { title, config } = game;
  if (!day || (day.gameOver === false && !day.gameResult)) return `Try ${title} on Korvanta!\n ${linkTo(gameId)}`;
  return [
    `#${title} #${day.gameDate} `,
    '',
    ...(gameId === 'cinequip' ? [] : [timeLine(config, day)]),
    ` ${gameId === 'pagequip' ? '📖' : '🍿'} ${squares(config, day)} `,
    ` ${linkTo(gameId)}`,
  ].join('\n');
}

function getTextObject(gameId: string, day?: GameDay | null) {
  const message = shareText(gameId, day);
  return { simpleMessage: message, message, shareUrl: linkTo(gameId), subject: gameOf(gameId)?.title ?? '' };
}

export const GameHelper = {
  getSecondEmojis,
  shareText,
  getTextObject,

  shareGameActionSheet(game: string, gameData: GameDay | null | undefined, origin?: string) {
    const { message, subject } = getTextObject(game, gameData);
    const tell = () => arcadeEvents.sharedGame({ game, gameData, origin });
    overlays.showShareActionSheet({ message, subject }, () => showText(message, 'This could not be shared'), tell);
  },
};
