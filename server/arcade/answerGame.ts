import type { IncomingMessage, ServerResponse } from 'node:http';
import { userOf } from '../accounts/sessions';
import { Tickets } from '../accounts/Tickets';
import { localDayAt } from '../data/localDay';
import { parseJson, readBody } from '../http/body';
import { originOf, withHost } from '../http/ownAddress';
import { Problem } from '../http/Problem';
import { text } from '../http/read';
import type { Service } from '../Service';
import {
  answerOf,
  checkHasBegun,
  dataOf,
  findGame,
  giveUp,
  guess,
  isCounted,
  MAX_CLOCK_DIFFERENCE_MS,
  play,
  setClock,
  stateOf,
} from './dailyGame';
import { playPage } from './playPage';

interface Ticket {
  token: string;
  game: string;
  /** The day of the game. If missing, the page sends the player's current date. */
  date?: string;
  openedAt: number;
}

/** Tickets identify the player on the game's page, which never sees the session token. */
const tickets = new Tickets<Ticket>();

function openPage(service: Service, request: IncomingMessage, response: ServerResponse, path: string) {
  const [, , game = '', date] = path.replace(/\/play$/, '').split('/');
  const token = text(request.headers.extprac);
  const user = userOf(service.world, token);
  const { seconds } = findGame(game);
  if (!user) throw new Problem('Please open this game in the app.', undefined, 401);
  const ticket = tickets.issue({ token, game, date, openedAt: Date.now() });
  const page = playPage({ ticket, seconds, origin: originOf(request), titles: findGame(game).titles() });
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' }).end(page);
}

/** Handles a request from a game's page: to load the game, make a guess, report the remaining time or give up. */
async function turn(service: Service, request: IncomingMessage) {
  const sent = parseJson(await readBody(request), 'json');
  const ticket = tickets.find(text(sent.ticket));
  const user = ticket && userOf(service.world, ticket.token);
  if (!user) throw new Problem('This game has been open for too long. Please open it again.');
  const date = ticket.date ?? text(sent.date);
  answerOf(ticket.game, date); // throws if there is no game on that day
  checkHasBegun(user, date);
  // Don't rely on the device's date, which the player can change. A game that was opened before midnight isn't late,
  // even if it is played after midnight.
  const isLate = date < localDayAt(user, ticket.openedAt - MAX_CLOCK_DIFFERENCE_MS);
  const game = play(service.world, user._id, ticket.game, date, isLate);
  // The page reports the remaining time every second, so that opening the game again doesn't restart the clock.
  setClock(game, sent.timeRemainingMs);
  // The player may also have guessed on another device, so the number of guesses isn't enough to recognize a retry.
  if (typeof sent.guess === 'string' && !isCounted(game, sent.guess, sent.count)) guess(game, sent.guess);
  if (sent.giveUp === true) giveUp(game);
  await service.storage.saved();
  return { ...dataOf(ticket.game, date, game), ...stateOf(game) };
}

export async function answerGame(service: Service, request: IncomingMessage, response: ServerResponse, path: string) {
  try {
    if (path !== '/games/turn') return openPage(service, request, response, path);
    // Allow any origin, because in browsers, the game runs in a frame whose origin is "null". This is safe: the player
    // is identified by a ticket, not by a cookie.
    response.setHeader('access-control-allow-origin', '*');
    const answer = withHost(JSON.stringify(await turn(service, request)), originOf(request));
    response.writeHead(200, { 'content-type': 'application/json', 'cache-control': 'no-store' }).end(answer);
  } catch (problem) {
    if (!(problem instanceof Problem)) throw problem;
    response.writeHead(problem.status, { 'content-type': 'application/json' });
    response.end(JSON.stringify({ error: { message: problem.message } }));
  }
}
