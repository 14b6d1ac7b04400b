import { act, renderHook } from '@testing-library/react-native';
import { ArcadeService } from '@/api/ArcadeService';
import type { GameDay } from '@/api/routes/misc';
import { APP_EVENTS, EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { session } from '@/session/session';
import { useGame } from './useGame';

const load = jest.spyOn(ArcadeService, 'getGameForDate');
const start = async (date?: string) => {
  const hook = renderHook((props: { date?: string }) => useGame({ game: 'framequip', ...props }), {
    initialProps: { date },
  });
  await act(async () => {});
  return hook;
};
const intro = (gameDate: string) => ({ gameData: { gameDate, answer: 'Dune' }, gameState: { gameOver: false } });

test.each<[string, object | Error]>([
  ['complete', { gameState: { gameOver: true } }],
  ['intro', { gameData: {} }],
  ['failed', {}],
  ['failed', new Error('offline')],
])('is "%s" after the response %p', async (state, answer) => {
  if (answer instanceof Error) load.mockRejectedValueOnce(answer);
  else load.mockResolvedValueOnce(answer as never);
  expect((await start()).result.current.gameState).toBe(state);
});

test('ends a game only when its page posts an object, and emits the result', async () => {
  load.mockResolvedValueOnce(intro('2024-05-01'));
  const { result } = await start('play');
  const post = (data: string) => act(() => result.current.handleMessage({ nativeEvent: { data } }));
  const heard = jest.fn();
  EventEmitterManager.addListener(null, EVENTS.GAME_PLAYED, ([message]) => heard(message));
  for (const noise of ['', 'null', '5', '[]', '{']) post(noise);
  expect([result.current.gameState, heard.mock.calls.length]).toEqual(['intro', 0]);
  post('{"gameResult":"VICTORY","gameName":"other"}');
  expect(result.current.gameData).toMatchObject({ answer: 'Dune', gameResult: 'VICTORY', gameDate: '2024-05-01' });
  expect(heard).toHaveBeenCalledWith({ gameResult: 'VICTORY', gameName: 'framequip' });
});

test('reloads the guesses when the user leaves an unfinished game', async () => {
  load.mockResolvedValueOnce(intro('2024-05-01'));
  const { result } = await start();
  act(() => result.current.setIsPlaying());
  load.mockResolvedValueOnce({ gameData: {}, gameState: { gameOver: false, guesses: ['Heat'] } } as never);
  await act(async () => result.current.setIsIntro());
  expect([result.current.isIntro, result.current.gameData?.guesses]).toEqual([true, ['Heat']]);
});

test("ignores a late response for another day, and doesn't restart the page for a new token", async () => {
  let answerFirst: (day: { gameData: GameDay }) => void = () => {};
  load.mockReturnValueOnce(new Promise((resolve) => void (answerFirst = resolve as typeof answerFirst)));
  const { result, rerender } = await start('2024-05-01');
  expect(result.current.gamePlaySource.uri).toContain('/games/framequip/2024-05-01/play?webview=1');
  load.mockResolvedValueOnce(intro('2024-05-02'));
  rerender({ date: '2024-05-02' });
  const { gamePlaySource } = result.current;
  session.token = 'renewed';
  await act(async () => answerFirst(intro('2024-05-01')));
  expect(result.current.gameData?.gameDate).toBe('2024-05-02');
  expect(result.current.gamePlaySource).toBe(gamePlaySource);
});

test("shows the new day's game at midnight, but lets a running one continue", async () => {
  jest.useFakeTimers({ now: new Date(2024, 4, 1, 23, 59, 50) });
  load.mockClear().mockResolvedValue(intro('2024-05-01'));
  const { result } = await start();
  load.mockResolvedValue(intro('2024-05-02'));
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  expect([load.mock.calls.length, result.current.gameData?.gameDate]).toEqual([2, '2024-05-02']);
  let answer: (day: { gameData: GameDay }) => void = () => {};
  load.mockReturnValue(new Promise((resolve) => void (answer = resolve as typeof answer)));
  await act(() => jest.advanceTimersByTimeAsync(86_400_000));
  act(() => result.current.setIsPlaying());
  await act(async () => answer(intro('2024-05-03')));
  await act(() => jest.advanceTimersByTimeAsync(86_400_000));
  expect([load.mock.calls.length, result.current.isPlaying]).toEqual([3, true]);
});

test("replaces a result with the new day's game when the user returns on the next day", async () => {
  jest.useFakeTimers({ now: new Date(2024, 4, 1, 22) });
  load.mockClear().mockResolvedValue({ gameState: { gameOver: true } } as never);
  const { result } = await start();
  act(() => result.current.renew());
  expect([load.mock.calls.length, result.current.gameState]).toEqual([1, 'complete']);
  load.mockResolvedValue(intro('2024-05-02'));
  jest.setSystemTime(new Date(2024, 4, 2, 8));
  await act(async () => {
    EventEmitterManager.emit(null, APP_EVENTS.RESUME);
    result.current.renew();
  });
  expect([load.mock.calls.length, result.current.gameState]).toEqual([2, 'intro']);
});
