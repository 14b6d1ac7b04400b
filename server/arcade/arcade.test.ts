import { localDay } from '../seed/time';
import { as, start, stopAll, type TestClient } from '../testClient';
import { answerOf, GAMES, isRight } from './dailyGame';

afterEach(stopAll);

async function openGame(client: TestClient, game: string, date = '') {
  const address = `${client.service.url}/games/${game}${date && `/${date}`}/play?webview=1&userId=somebody-else`;
  const page = await (await fetch(address, { headers: { extPrAC: client.token } })).text();
  const ticket = /"ticket":"(\w+)"/.exec(page)?.[1];
  const turn = async (step: object) => {
    const body = JSON.stringify({ ticket, date: localDay(), ...step });
    const response = await fetch(`${client.service.url}/games/turn`, { method: 'POST', body });
    return (await response.json()) as Record<string, unknown>;
  };
  return { page, turn };
}

const catalogItem = (game: string, title: string) => GAMES[game]!.titles().find((item) => item.title === title)!;

test('counts guesses for the signed-in player, whatever user the URL names', async () => {
  const service = await start();
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  const { page, turn } = await openGame(ann, 'framequip');
  expect(page).not.toContain(ann.token);
  const { title } = answerOf('framequip', localDay());

  const begun = await turn({});
  expect(begun).toMatchObject({ gameOver: false, guesses: [] });
  expect(JSON.stringify(begun)).not.toContain(title);
  await turn({ guess: '', timeRemainingMs: 15_000 });
  const data = `/api/games/data/framequip?gameDate=${localDay()}&utcOffset=0&userId=${ben.id}`;
  expect((await ann.get(data)).gameState).toEqual({ gameOver: false, guesses: ['(skipped)'], timeRemainingMs: 15_000 });

  const end = await turn({ guess: title.toUpperCase(), timeRemainingMs: 9_000 });
  expect(end).toMatchObject({ gameDate: localDay(), gameResult: 'VICTORY', answer: title, timeRemainingMs: 9_000 });
  expect((await turn({ guess: 'Another one' })).guesses).toHaveLength(2);
  expect((await ann.get(data)).gameState.gameOver).toBe(true);
  expect((await ben.get(data)).gameState.guesses).toEqual([]);
});

test('counts a retried guess only once, and also counts a guess on another device', async () => {
  const ann = await as('ann');
  const { title } = answerOf('framequip', localDay());
  const [phone, laptop] = [await openGame(ann, 'framequip'), await openGame(ann, 'framequip')];
  await phone.turn({ guess: 'Wrong', count: 0 });
  expect((await phone.turn({ guess: 'Wrong', count: 0 })).guesses).toEqual(['Wrong']);
  expect(await laptop.turn({ guess: title, count: 0 })).toMatchObject({
    gameResult: 'VICTORY',
    guesses: ['Wrong', title],
  });
});

test.each([
  ['without its article', /^The /, ''],
  ['with “and” for “&”', / & /, ' and '],
])('accepts a title %s', async (_name, part, typed) => {
  const days = Array.from({ length: 364 }, (_, day) => new Date(Date.UTC(2024, 0, 1 + day)).toISOString().slice(0, 10));
  const day = days.find((date) => part.test(answerOf('pagequip', date).title))!;
  const { turn } = await openGame(await as('ann'), 'pagequip', day);
  const guess = answerOf('pagequip', day).title.replace(part, typed);
  expect(await turn({ guess })).toMatchObject({ gameResult: 'VICTORY' });
});

test.each([
  ['framequip', 'Seven', 'Se7en'],
  ['framequip', 'harry potter and the philosophers stone', "Harry Potter and the Sorcerer's Stone"],
  ['framequip', 'oceans 11', "Ocean's Eleven"],
  ['framequip', 'Shawshank Redemtion', 'The Shawshank Redemption'],
  ['streamquip', 'Drive to Survive', 'Formula 1: Drive to Survive'],
  ['framequip', 'Return of the King', 'The Lord of the Rings: The Return of the King'],
  ['framequip', 'Pul Fiction', 'Pulp Fiction'],
  ['framequip', 'Hapy Gilmore', 'Happy Gilmore'],
  ['framequip', 'Teh Big Lebowski', 'The Big Lebowski'],
  ['pagequip', 'Moneyball', 'Moneyball: The Art of Winning an Unfair Game'],
])('accepts an inexact guess in %s: "%s" for "%s"', (game, typed, title) => {
  expect(isRight(game, typed, catalogItem(game, title))).toBe(true);
});

test.each([
  ['framequip', '28 Years Later', '28 Days Later'],
  ['framequip', 'Creed', 'Creed III'],
  ['framequip', 'Casablanca II', 'Casablanca'],
  ['framequip', 'Lord of the Rings', 'The Lord of the Rings: The Return of the King'],
  ['framequip', 'Studio Ghibli', 'Spirited Away'],
  ['framequip', 'the', 'Her'],
  ['framequip', 'Shoplifter', 'Shoplifters'],
  ['pagequip', 'Hercule Poirot', 'Murder on the Orient Express'],
])('rejects a wrong guess in %s: "%s" for "%s"', (game, typed, title) => {
  expect(isRight(game, typed, catalogItem(game, title))).toBe(false);
});

test('ends a streak after a lost game', async () => {
  const jonah = await as('jonah');
  const streak = async () => (await jonah.get('/api/games/user/history/cinequip')).userGameHistory.currentStreakDays;
  expect(await streak()).toBeGreaterThan(1);
  const { turn } = await openGame(jonah, 'cinequip');
  await turn({ giveUp: true });
  expect(await streak()).toBe(0);
});

test("doesn't count games from the archive toward a streak", async () => {
  const ben = await as('ben');
  for (const date of [localDay(2), localDay(1), '']) {
    const { turn } = await openGame(ben, 'cinequip', date);
    await turn({ guess: answerOf('cinequip', date || localDay()).title });
  }
  const { userGameHistory } = await ben.get('/api/games/user/history/cinequip');
  expect(userGameHistory).toMatchObject({ totalWins: 3, longestStreakDays: 1, currentStreakDays: 1 });
});

test('counts a streak in the current time zone after the user has opened a game from last summer', async () => {
  const ben = await as('ben');
  const open = (day: string, utcOffset: number) =>
    ben.get(`/api/games/data/cinequip?gameDate=${day}&utcOffset=${utcOffset}`);
  const won = { userId: ben.id, game: 'cinequip', date: '2026-12-14', status: 'VICTORY' as const, guesses: [] };
  ben.service.world.games.add({ _id: 'won', ...won });
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-12-15T23:30-05:00'));
  await open('2026-12-15', -300);
  await open('2026-07-04', -240);
  const { userGameHistory } = await ben.get('/api/games/user/history/cinequip');
  now.mockRestore();
  expect(userGameHistory.currentStreakDays).toBe(1);
});

test("doesn't count a game toward a streak if it was finished on a later day, even on a device with the wrong date", async () => {
  const ben = await as('ben');
  const win = (date: string) => ({ guess: answerOf('cinequip', date).title });
  await (await openGame(ben, 'cinequip')).turn({});
  const [today, tomorrow] = [localDay(), Date.now() + 86_400_000];
  const now = jest.spyOn(Date, 'now').mockReturnValue(tomorrow);
  await (await openGame(ben, 'cinequip', today)).turn(win(today));
  await (await openGame(ben, 'cinequip')).turn({ date: localDay(2), ...win(localDay(2)) });
  const { userGameHistory } = await ben.get('/api/games/user/history/cinequip');
  now.mockRestore();
  expect(userGameHistory).toMatchObject({ totalWins: 2, longestStreakDays: 0 });
});

test('keeps the title of a game that was begun before the catalog got new titles', async () => {
  const ann = await as('ann');
  const { turn } = await openGame(ann, 'framequip');
  await turn({});
  const { title } = answerOf('framequip', localDay());
  const other = catalogItem('framequip', title === 'Rocky' ? 'Creed' : 'Rocky');
  ann.service.world.games.get(`${ann.id}/framequip/${localDay()}`)!.answer = other._id;
  expect(await turn({ guess: title })).toMatchObject({ gameOver: false });
  expect(await turn({ guess: other.title })).toMatchObject({ gameResult: 'VICTORY', answer: other.title });
});

test('continues the clock when the player opens the game again', async () => {
  const ann = await as('ann');
  await (await openGame(ann, 'framequip')).turn({ timeRemainingMs: 7000 });
  expect(await (await openGame(ann, 'framequip')).turn({ timeRemainingMs: 20_000 })).toMatchObject({
    timeRemainingMs: 7000,
    guesses: [],
  });
});

test('records no remaining time for a game that was lost because time ran out', async () => {
  const { turn } = await openGame(await as('ann'), 'framequip');
  expect(await turn({ giveUp: true, timeRemainingMs: 0 })).toMatchObject({ gameResult: 'DEFEAT', timeRemainingMs: 0 });
});

test.each(['2999-01-01', 'yesterday', ''])('has no game for the day "%s"', async (date) => {
  expect((await (await as('ann')).get(`/api/games/data/pagequip?gameDate=${date}`)).error).toBeDefined();
});

test("has tomorrow's game only for players in whose time zone tomorrow has begun", async () => {
  const ben = await as('ben');
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-12-15T15:00Z'));
  const tomorrow = async (utcOffset: number) =>
    (await ben.get(`/api/games/data/cinequip?gameDate=2026-12-16&utcOffset=${utcOffset}`)).gameData?.gameDate;
  const loaded = [await tomorrow(0), await tomorrow(600)];
  now.mockRestore();
  expect(loaded).toEqual([undefined, '2026-12-16']);
});

test('gives a session only to the television whose code was entered', async () => {
  const ann = await as('ann');
  const { authCode } = await ann.post('/api/tv/generate/authcode', { deviceId: 'den', deviceName: 'Den' });
  const enter = (deviceId: string) => ann.post('/api/tv/authenticate', { authCode, deviceId });
  expect((await enter('den')).error).toBeDefined();
  expect((await ann.get('/api/tv/activate/WRONG?type=App')).error).toBeDefined();
  for (let time = 0; time < 2; time += 1)
    expect((await ann.get(`/api/tv/activate/${authCode}?type=App`)).error).toBeUndefined();
  const ben = await as('ben', ann.service);
  expect((await ben.get(`/api/tv/activate/${authCode}?type=App`)).error).toBeDefined();
  expect((await enter('kitchen')).error).toBeDefined();
  expect((await enter('den')).user.handle).toBe('ann');
});
