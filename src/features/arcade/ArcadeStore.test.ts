import { ArcadeService } from '@/api/ArcadeService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { ArcadeStore } from './ArcadeStore';

type Days = { gamesByDate: Record<string, string> };
const calendar = jest.spyOn(ArcadeService, 'getGameStreak');
const spans = () => calendar.mock.calls.splice(0).map(([, from, to]) => `${from} ${to}`);
const settled = () => jest.advanceTimersByTimeAsync(0);

let store: ArcadeStore;
beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2024, 4, 31, 12) });
  calendar.mockReset().mockResolvedValue({ gamesByDate: {} });
  store = new ArcadeStore({} as never);
});

test('loads earlier months without a gap, and reloads one that failed', async () => {
  store.loadGame('pagequip');
  calendar.mockRejectedValueOnce(new Error('offline'));
  store.loadMoreForGame('pagequip');
  await settled();
  expect(spans()).toEqual(['2024-05-01 2024-05-31', '2024-03-31 2024-04-30']);
  store.loadMoreForGame('pagequip');
  expect(spans()).toEqual(['2024-02-29 2024-03-30', '2024-03-31 2024-04-30']);
});

test("shows the new day's status after midnight", async () => {
  jest.setSystemTime(new Date(2024, 5, 1, 0, 1));
  calendar.mockResolvedValue({ gamesByDate: { '2024-06-01': 'IN_PROGRESS', '2024-05-31': 'VICTORY' } });
  store.loadGame('cinequip');
  await settled();
  expect(spans()).toContain('2024-05-02 2024-06-01');
  expect(store.cinequipStatusForToday).toBe('IN_PROGRESS');
  expect(store.cinequipGames.map(({ dateForQuery }) => dateForQuery)).toEqual(['2024-06-01', '2024-05-31']);
});

test('keeps the result of a finished game when an older response arrives later', async () => {
  let answer: (days: Days) => void = () => {};
  calendar.mockReturnValueOnce(new Promise<Days>((resolve) => void (answer = resolve)));
  store.loadGame('framequip');
  const play = (gameDate: unknown) =>
    EventEmitterManager.emit(null, EVENTS.GAME_PLAYED, { gameName: 'framequip', gameDate, gameResult: 'VICTORY' });
  play('2024-05-31');
  play(undefined);
  answer({ gamesByDate: { '2024-05-31': 'IN_PROGRESS', '2024-05-30': 'DEFEAT' } });
  await settled();
  expect(store.framequipGames).toEqual([
    { dateForQuery: '2024-05-31', status: 'VICTORY' },
    { dateForQuery: '2024-05-30', status: 'DEFEAT' },
  ]);
  EventEmitterManager.emit(null, EVENTS.LOGGED_OUT);
  expect(store.framequipGames).toEqual([]);
});
