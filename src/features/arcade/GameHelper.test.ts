import { arcadeEvents } from '@/analytics/events/arcade';
import { Constants } from '@/core/Constants';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { GameHelper } from './GameHelper';

const day = { gameDate: '2024-05-01', guesses: ['Alien', '(skipped)', 'Dune'], gameResult: 'VICTORY' };
const link = (game: string) => `${Constants.KORVANTA_APP_URL}games/${game}`;

test('shares a finished game with its guesses, time and link', () => {
  expect(GameHelper.shareText('framequip', { ...day, timeRemainingMs: 12_500 })).toBe(
    `#Framequip #2024-05-01 \n\n ⌛ 8️⃣ seconds \n 🍿 🟥 ⬛️ 🟩 ⬜️ ⬜️ ⬜️  \n ${link('framequip')}`,
  );
  expect(GameHelper.shareText('cinequip', { ...day, gameClock: 5 })).not.toContain('⌛');
  expect(GameHelper.shareText('pagequip', { ...day, gameResult: 'DEFEAT' })).toContain(' 📖 🟥 ⬛️ 🟥 ⬜️ ');
});

test.each([
  ['there is no game', undefined],
  ['the user has not finished the game', { gameDate: '2024-05-01', gameOver: false, guesses: ['Alien'] }],
])('shares an invitation to play if %s', (_, unfinished) => {
  const invitation = `Try STREAMquip on Korvanta!\n ${link('streamquip')}`;
  expect(GameHelper.shareText('streamquip', unfinished)).toBe(invitation);
});

test.each([
  [undefined, '2️⃣0️⃣ seconds'],
  [19_001, '1️⃣ second '],
  [20_000, '0️⃣ seconds'],
  [99_000, '0️⃣ seconds'],
])('derives the time taken from the time left: %p ms left gives %s', (timeRemainingMs, shown) => {
  expect(GameHelper.shareText('pagequip', { ...day, gameClock: 0, timeRemainingMs })).toContain(`⌛ ${shown}`);
});

test('reports a shared game only after the share sheet has closed', () => {
  const share = jest.spyOn(overlays, 'showShareActionSheet').mockReturnValue(undefined);
  const shared = jest.spyOn(arcadeEvents, 'sharedGame').mockReturnValue();
  GameHelper.shareGameActionSheet('streamquip', day, 'results');
  expect(share.mock.lastCall?.[0].subject).toBe('STREAMquip');
  expect(shared).not.toHaveBeenCalled();
  share.mock.lastCall?.[2]?.(true);
  expect(shared).toHaveBeenCalledWith({ game: 'streamquip', gameData: day, origin: 'results' });
});

test('shows the text if it can’t be shared', () => {
  const share = jest.spyOn(overlays, 'showShareActionSheet').mockReturnValue(undefined);
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  GameHelper.shareGameActionSheet('streamquip', day);
  share.mock.lastCall?.[1]?.(new Error('No sheet'));
  expect(alert.mock.lastCall?.[1]).toBe(GameHelper.shareText('streamquip', day));
});
