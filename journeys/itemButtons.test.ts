import { open } from './support/open';
import { until } from './support/until';

const BUTTONS = { bookmarked: /^Save/, doneIt: 'Seen it', recommended: 'Liked', disliked: 'Disliked' } as const;
type Mark = keyof typeof BUTTONS;
const MARKS = Object.keys(BUTTONS) as Mark[];
const OPPOSITE = {
  bookmarked: 'doneIt',
  doneIt: 'bookmarked',
  recommended: 'disliked',
  disliked: 'recommended',
} as const;

/** A sequence that, when repeated, presses every button once right after every other button. */
const EVERY_PAIR = [0, 1, 0, 2, 0, 3, 1, 2, 1, 3, 2, 3].map((index) => MARKS[index]!);

async function openButtons() {
  const opened = await open({ as: 'ann' });
  const { page, service } = opened;
  await page.goto(`${service.url}/builders/Buttons of an item`);
  const row = page.getByRole('region', { name: 'Buttons of an item' });
  const button = (mark: Mark) => row.getByRole('button', { name: BUTTONS[mark], exact: true }).first();
  const shown = async () =>
    Promise.all(MARKS.map(async (mark) => (await button(mark).getAttribute('aria-pressed')) === 'true'));
  const { _id: userId } = service.world.users.where(({ email }) => email === 'ann@korvanta.example')[0]!;
  const kept = () => {
    const own = service.world.items.where((item) => item.userId === userId && item.thirdPartyId === '584363')[0];
    return MARKS.map((mark) => !!own?.[mark]);
  };
  await button('bookmarked').waitFor();
  return { ...opened, button, shown, kept };
}

test('ends up in the state of the last quick tap, both on the screen and on the server', async () => {
  const { service, complaints, button, shown, kept } = await openButtons();
  service.fail({ method: 'POST', path: '/api/items/create/v2', delay: 60, times: 200 });
  const wanted = { bookmarked: false, doneIt: false, recommended: false, disliked: false };
  for (const mark of [...EVERY_PAIR, ...EVERY_PAIR]) {
    await button(mark).click();
    wanted[mark] = !wanted[mark];
    if (wanted[mark]) wanted[OPPOSITE[mark]] = false;
    expect([mark, await shown()]).toEqual([mark, Object.values(wanted)]);
  }
  await until(kept, Object.values(wanted));
  expect(await shown()).toEqual(Object.values(wanted));
  expect(complaints).toEqual([]);
});

test('rolls back only the quick tap that was rejected, and reports it once', async () => {
  const { page, service, button, shown, kept } = await openButtons();
  service.fail({ method: 'POST', path: '/api/items/create/v2', code: 1000, delay: 2000 });
  for (const mark of ['bookmarked', 'recommended'] as const) await button(mark).click();
  expect(await shown()).toEqual([true, false, true, false]);
  await page.getByText(/^There was an error bookmarking .+\. Please try again\.$/).waitFor();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  expect(await page.getByRole('alertdialog').count()).toBe(0);
  await until(kept, [false, false, true, false]);
  expect(await shown()).toEqual([false, false, true, false]);
});

test('doesn’t confirm a save that the server rejects', async () => {
  const { page, service } = await open({ as: 'ann' });
  const announcement = page.getByText(/^Item added to /);
  service.fail({ method: 'POST', path: '/api/items/create/v2', code: 1000, message: 'Not now.' });
  for (const isRefused of [true, false]) {
    await page.getByRole('button', { name: 'Save', exact: true }).click();
    await (isRefused ? page.getByText('Not now.') : announcement).waitFor();
    await page.waitForTimeout(700);
    expect(await announcement.count()).toBe(isRefused ? 0 : 1);
  }
});
