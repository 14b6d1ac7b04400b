import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { fakeServer } from '@/test/fakeServer';
import { DismissManager } from './DismissManager';

const film = (id: string): Item => ({ thirdPartyId: id, thirdPartyProvider: 'TMDB', categories: ['Movies'] });
const undo = (id: string) => EventEmitterManager.emit(null, `item.UNDO_DISMISS_TMDB_${id}_Movies`);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Step = ['dismiss' | 'undo', at: number];

test.each<[string, Step[], leaves: number | null]>([
  ['dismisses an item after five seconds', [['dismiss', 0]], 5000],
  ['keeps an item if the user undoes the dismissal in time', [['dismiss', 0], ['undo', 3000]], null], // prettier-ignore
  ['restarts the delay if the item is dismissed again', [['dismiss', 0], ['dismiss', 2000]], 7000], // prettier-ignore
  ['ignores an undo that comes too late', [['dismiss', 0], ['undo', 5001]], 5000], // prettier-ignore
])('%s', (_, steps, leaves) => {
  const asked = fakeServer({});
  const id = String(steps.length) + String(leaves);
  const left: number[] = [];
  const subscription = EventEmitterManager.addListener(null, `item.DISMISSED_TMDB_${id}_Movies`, () => left.push(now));
  let now = 0;
  for (; now <= 15_000; now++) {
    for (const [step, at] of steps) {
      if (at !== now) continue;
      if (step === 'undo') undo(id);
      else DismissManager.addDismissForItem(film(id), () => {});
    }
    jest.advanceTimersByTime(1);
  }
  subscription.remove();
  expect(left.map((at) => at + 1)).toEqual(leaves === null ? [] : [leaves]);
  expect(asked.map(({ path }) => path)).toEqual(leaves === null ? [] : [`/api/preferences/dismiss/Movies/${id}`]);
});

test('shows an error if the server rejects a dismissal', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  fakeServer({ error: { code: 1000, message: 'Not now.' } });
  DismissManager.addDismissForItem({ ...film('refused'), title: 'Dune' }, () => {});
  await jest.advanceTimersByTimeAsync(5100);
  expect(alert.mock.calls.map(([, message]) => message)).toEqual([
    'Your choice couldn’t be saved, so you may see Dune again.',
  ]);
});
