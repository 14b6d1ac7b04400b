import { act, renderHook } from '@testing-library/react-native';
import { ArcadeService } from '@/api/ArcadeService';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { permissionFlows } from '@/features/account/permissionFlows';
import { linesFor } from './ResultCard';
import { figuresFor } from './Stats';
import { useReminder } from './useReminder';

const guesses = ['Alien', 'Dune'];
const win = { gameResult: 'VICTORY', guesses };

test.each([
  ['framequip', { gameResult: 'DEFEAT', guesses }, ['Missed it!', 'Try again tomorrow']],
  ['framequip', win, ['Good job!', 'You guessed in 2 tries', 'in under 20 seconds']],
  [
    'framequip',
    { ...win, gameClock: 0, timeRemainingMs: 19_001 },
    ['Good job!', 'You guessed in 2 tries', 'in under 1 second'],
  ],
  ['pagequip', { ...win, guesses: ['Dune'], gameClock: 20_000 }, ['Good job!', 'You guessed in 1 try']],
  ['cinequip', win, ['Good job!', 'You guessed in 2 tries']],
] as const)('describes a game of %s with %j as %j', (game, day, lines) => {
  expect(linesFor(game, { ...day, guesses: [...day.guesses] })).toEqual(lines);
});

test('rounds statistics, and shows 0% without wins', () => {
  const history = { totalGames: 8, totalGuesses: 20, totalTimeInGames: 83, longestStreakDays: 3 };
  expect(figuresFor('framequip', { ...history, totalWins: 5 })).toEqual([
    [
      ['Plays', 8],
      ['Wins', '63%'],
      ['Top # of guesses', 0],
    ],
    [
      ['Longest Streak', 3],
      ['Average # of guesses', 3],
      ['Average guess time', '10 seconds'],
    ],
  ]);
  expect(figuresFor('cinequip', history)[0][1]).toEqual(['Wins', '0%']);
});

test('rolls back a rejected reminder with an error, and ignores an old response after a change', async () => {
  let answer: (preferences: { sendStreakReminder: boolean }) => void = () => {};
  jest
    .spyOn(ArcadeService, 'getNotificationPreferenceForGame')
    .mockReturnValue(new Promise((resolve) => void (answer = resolve)));
  const set = jest
    .spyOn(ArcadeService, 'setNotificationPreferenceForGame')
    .mockResolvedValueOnce({ sendStreakReminder: true });
  const { result } = renderHook(() => useReminder('framequip'));
  await act(async () => result.current[1](true));
  await act(async () => answer({ sendStreakReminder: false }));
  expect(result.current[0]).toBe(true);
  const emit = jest.spyOn(EventEmitterManager, 'emit');
  set.mockRejectedValueOnce({ code: 1000, message: 'Not now.' });
  await act(async () => result.current[1](false));
  expect(result.current[0]).toBe(true);
  expect(emit).toHaveBeenCalledWith(null, 'showToast', expect.objectContaining({ bodyText: 'Not now.' }));
});

test('requests permission for notifications when a reminder is turned on, unless they are allowed', async () => {
  jest.spyOn(ArcadeService, 'getNotificationPreferenceForGame').mockResolvedValue({ sendStreakReminder: false });
  jest.spyOn(ArcadeService, 'setNotificationPreferenceForGame').mockResolvedValue({ sendStreakReminder: true });
  let isAllowed = false;
  jest.spyOn(permissionFlows, 'isAuthorized').mockImplementation((done) => void done(isAllowed));
  const request = jest.spyOn(permissionFlows, 'initiateRequestPermissionFlowWithBackup').mockImplementation(() => {});
  const { result } = renderHook(() => useReminder('framequip'));
  await act(async () => result.current[1](true));
  expect(request).toHaveBeenCalledTimes(1);
  await act(async () => result.current[1](false));
  isAllowed = true;
  await act(async () => result.current[1](true));
  expect(request).toHaveBeenCalledTimes(1);
});
