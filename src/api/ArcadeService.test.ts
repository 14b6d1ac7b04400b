import { ArcadeService } from './ArcadeService';
import { request } from './CoreService';

const get = jest.spyOn(request, 'get').mockImplementation((_, callback) => callback({}));
const asked = () => new URL(get.mock.lastCall![0], 'http://localhost');

beforeEach(() => jest.useFakeTimers({ now: new Date(2024, 4, 1, 23, 30) }));

test.each([
  [undefined, '2024-05-01'],
  ['2024-04-30', '2024-04-30'],
  [new Date(2024, 0, 2, 0, 5), '2024-01-02'],
  ['play', '2024-05-01'],
  ['2024-02-31', '2024-05-01'],
])('requests the game for the right day: %p gives %s', async (date, gameDate) => {
  await ArcadeService.getGameForDate('cinequip', date);
  expect(asked().pathname).toMatch(/\/games\/data\/cinequip$/);
  expect(asked().searchParams.get('gameDate')).toBe(gameDate);
  expect(asked().searchParams.get('utcOffset')).toMatch(/^-?\d+$/);
});

test("rejects with the server's error, and makes no request without a game", async () => {
  get.mockClear();
  expect(await ArcadeService.getNotificationPreferenceForGame('')).toBeUndefined();
  expect(get).not.toHaveBeenCalled();
  get.mockImplementationOnce((_, callback) => callback({ error: { message: 'No' } }));
  await expect(ArcadeService.getGameHistory('cinequip')).rejects.toEqual({ message: 'No' });
});
