import { Match, matcherFor, searchable, usualForm } from '@/core/text/matchText';
import { catalog } from '../catalog/catalog';
import { pick } from '../data/ids';
import { localDayAt } from '../data/localDay';
import type { CatalogItem, GameRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';

const DAY_MS = 86_400_000;
/** UTC offset of the easternmost time zone, where each day starts first. */
const MAX_UTC_OFFSET_MS = 14 * 3_600_000;

interface Game {
  seconds: number;
  titles(): CatalogItem[];
}

const onNetflix = (item: CatalogItem) => Boolean(item.watchAvailability?.includes('Netflix'));

export const GAMES: Record<string, Game> = {
  cinequip: { seconds: 0, titles: () => catalog.in('Movies').filter((item) => item.kvTrailerUrl) },
  framequip: { seconds: 20, titles: () => catalog.in('Movies') },
  streamquip: { seconds: 20, titles: () => catalog.in('Screenplay').filter(onNetflix) },
  pagequip: { seconds: 20, titles: () => catalog.in('Books') },
};
const MAX_GUESSES = 6;
export const SKIPPED = '(skipped)';

export const isDay = (text = '') => /^\d{4}-\d{2}-\d{2}$/.test(text) && !Number.isNaN(Date.parse(text));
export const dayAfter = (day: string) => new Date(Date.parse(day) + DAY_MS).toISOString().slice(0, 10);

export function findGame(name: string) {
  const game = Object.hasOwn(GAMES, name) ? GAMES[name] : undefined;
  if (!game) throw new Problem('This game does not exist.');
  return game;
}

const orders = new Map<string, CatalogItem[]>();
const mixed = (name: string) =>
  findGame(name)
    .titles()
    .map((item) => ({ item, at: pick(name + item._id, 10_000) }))
    .sort((one, other) => one.at - other.at)
    .map(({ item }) => item);

/** Returns the title to guess on that day. Every title comes up once before any is repeated. */
export function answerOf(name: string, date: string): CatalogItem {
  const titles = orders.get(name) ?? mixed(name);
  orders.set(name, titles);
  if (!isDay(date) || Date.parse(date) > Date.now() + MAX_UTC_OFFSET_MS)
    throw new Problem('There is no game for this day.');
  const answer = titles[Math.floor(Date.parse(date) / DAY_MS) % titles.length];
  if (!answer) throw new Problem('There is no game for this day.');
  return answer;
}

const answerTo = ({ game, date, answer }: GameRecord) =>
  findGame(game)
    .titles()
    .find(({ _id }) => _id === answer) ?? answerOf(game, date);

/** How far a device's clock may differ from the server's. */
export const MAX_CLOCK_DIFFERENCE_MS = 10 * 60_000;

/** Throws if the day hasn't begun yet in the user's time zone. Otherwise players could learn tomorrow's answer. */
export function checkHasBegun(user: UserRecord, date: string) {
  if (date > localDayAt(user, Date.now() + MAX_CLOCK_DIFFERENCE_MS))
    throw new Problem('There is no game for this day.');
}

const gameId = (userId: string, game: string, date: string) => `${userId}/${game}/${date}`;

export const playedOn = (world: World, userId: string, game: string, date: string) =>
  world.games.get(gameId(userId, game, date));

export function play(world: World, userId: string, game: string, date: string, isLate: boolean): GameRecord {
  const timeRemainingMs = findGame(game).seconds * 1000;
  const answer = answerOf(game, date)._id;
  const fresh = { _id: gameId(userId, game, date), userId, game, date, answer, guesses: [], timeRemainingMs, isLate };
  const record = playedOn(world, userId, game, date) ?? world.games.add({ ...fresh, status: 'IN_PROGRESS' });
  // A game begun on its day also counts as late if it is continued later, from the archive.
  if (isLate && record.status === 'IN_PROGRESS') record.isLate = true;
  return record;
}

/**
 * Players may type "Godfather" for "The Godfather", "and" for "&", "oceans 11" for "Ocean's Eleven" and "walle" for
 * "WALL-E".
 */
const plain = (text: string) =>
  searchable(text)
    .split(' ')
    .filter((word) => !/^(the|an?)$/.test(word))
    .map(usualForm)
    .join('');

/**
 * Returns an item's names. Books and shows may be typed without their subtitle. A movie's subtitle is enough, because it
 * tells the movie from others in its series.
 */
function namesOf(item: CatalogItem) {
  const [title = '', subtitle = title] = item.title.split(': ');
  return [...catalog.namesOf(item), item.categories[0] === 'Movies' ? subtitle : title];
}

const compact = (text: string) => searchable(text).replaceAll(' ', '');

const numbersIn = (text: string, written = /./) =>
  searchable(text)
    .split(' ')
    .filter((word) => written.test(word))
    .map(usualForm)
    .filter((word) => /^\d+$/.test(word));

/** Whether the text is the name without one of its letters. The last "s" doesn't count: "Alien" isn't "Aliens". */
function lacksLetter(text: string, name: string) {
  const at = Array.from(name).findIndex((letter, index) => letter !== text[index]);
  const isSingular = at === text.length && name.endsWith('s');
  return at >= 0 && !isSingular && text.slice(at) === name.slice(at + 1);
}

/** Whether the text is the name with a typo, and not just a part of it or the name of a sequel. */
function isMisspelled(typed: string, name: string) {
  const numbers = numbersIn(typed);
  if (numbers.some((number) => !numbersIn(name).includes(number))) return false;
  // "Hapy Gilmore" isn't "Happy Gilmore 2". Numbers written as words may have the typo.
  if (numbersIn(name, /^[\divx]+$/).some((number) => !numbers.includes(number))) return false;
  if (plain(name).length <= 4) return false;
  // Also compare them with their articles, because the typo may be in one: "teh" for "the".
  const pairs = [plain, compact].map((form) => [form(typed), form(name)] as const);
  if (pairs.every(([text, wanted]) => Math.abs(text.length - wanted.length) > 2)) return false;
  // The matcher takes "Pul Fiction" for two parts of "Pulp Fiction", not for a typo.
  if (pairs.some(([text, wanted]) => lacksLetter(text, wanted))) return true;
  const match = matcherFor(typed)(searchable(name));
  return match === Match.Slip || match === Match.AboutSlip;
}

/** Whether the text names this title. Unless it is the full title, it must not name any other title of the game. */
export function isRight(game: string, typed: string, answer: CatalogItem) {
  const wanted = plain(typed);
  if (!wanted) return false;
  if (wanted === plain(answer.title)) return true;
  const titles = findGame(game).titles();
  const called = titles.filter((item) => namesOf(item).some((name) => plain(name) === wanted));
  const meant = called.length
    ? called
    : titles.filter((item) => namesOf(item).some((name) => isMisspelled(typed, name)));
  return meant.length === 1 && meant[0] === answer;
}

/** Sets the remaining time. It never increases, whatever the page sends. */
export function setClock(game: GameRecord, timeRemainingMs: unknown) {
  if (game.status !== 'IN_PROGRESS' || typeof timeRemainingMs !== 'number') return;
  game.timeRemainingMs = Math.max(0, Math.min(game.timeRemainingMs ?? 0, timeRemainingMs));
}

/** Ends a game that the player has lost, by giving up or because time ran out. */
export function giveUp(game: GameRecord) {
  if (game.status === 'IN_PROGRESS') game.status = 'DEFEAT';
}

const recorded = (typed: string) => typed.trim().slice(0, 200) || SKIPPED;

/**
 * Whether this guess has already been counted at this position. The page can resend a guess whose response was lost.
 */
export const isCounted = ({ guesses }: GameRecord, typed: string, at: unknown) =>
  typeof at === 'number' && guesses[at] === recorded(typed);

export function guess(game: GameRecord, typed: string) {
  if (game.status !== 'IN_PROGRESS') return;
  game.guesses = [...game.guesses, recorded(typed)];
  if (isRight(game.game, typed, answerTo(game))) game.status = 'VICTORY';
  else if (game.guesses.length >= MAX_GUESSES) game.status = 'DEFEAT';
}

export const stateOf = (game?: GameRecord) => {
  const gameOver = Boolean(game && game.status !== 'IN_PROGRESS');
  const shared = { gameOver, guesses: game?.guesses ?? [], timeRemainingMs: game?.timeRemainingMs ?? 0 };
  return { ...shared, ...(gameOver && { gameResult: game?.status }) };
};

/** Returns the day's game. If the player has finished it, includes the answer. */
export function dataOf(name: string, date: string, played?: GameRecord) {
  const item = played ? answerTo(played) : answerOf(name, date);
  const shown = { gameName: name, gameDate: date, image: item.imageBackdrop };
  return stateOf(played).gameOver
    ? { ...shown, answer: item.title, itemInfo: { ...item, category: item.categories[0] } }
    : { ...shown, ...(name === 'cinequip' && { clip: item.kvTrailerUrl }) };
}
