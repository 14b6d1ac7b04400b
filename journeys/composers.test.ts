/*
 * Drives the app's comment, review and list forms in a browser page that `open` prepares for Ann.
 * The tests act through roles and visible names, then check what the page shows or what the
 * service recorded. Where a network response decides the outcome, the wait for it is created
 * before the action that causes it. Layout that needs a moment to settle is polled with `until`.
 */
import type { InPage } from './support/device';
import { open } from './support/open';
import { until } from './support/until';

test.each([
  { screen: 'Comment to share', box: 'Add a comment', send: 'Done' },
  { screen: 'Post with a tip', box: 'Add a review', send: 'Post' },
])('offers to send the text again when the server rejects it: $screen', async ({ screen, box, send }) => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  // Filters the request log as it stands at the moment of the call, so it has to be called after
  // the presses.
  const sent = (path: string) => service.requests.filter((one) => one.method === 'POST' && one.path.startsWith(path));
  await page.goto(`${service.url}/builders`);
  await button(screen).click();
  const text = page.getByRole('textbox', { name: box });

  await text.fill('See it on a big screen.');
  // Has to be in place before the button is pressed, or the first request would go through and no
  // error would appear.
  service.fail({ method: 'POST', path: '/api/comments/*', code: 1000 });
  await button(send).click();
  await page.getByText(/^There was an error posting your comment on /).waitFor();
  // The field is already gone when the error appears, so the retry can't take the text from it.
  expect(await text.count()).toBe(0);
  // Starts listening before the press. A response that came before the listener existed would be
  // missed, and the wait would time out.
  const answered = page.waitForResponse(/\/api\/comments\//);
  await button('Retry').click();
  await answered;
  const comments = sent('/api/comments/');
  // The rejected request and the retry make two. The second, at index 1, must still carry the full
  // text.
  expect(comments).toHaveLength(2);
  expect(comments[1]?.body).toMatchObject({ comment: { comment: 'See it on a big screen.' } });
  // The user already has the item. Creating it again would lose its state.
  expect(sent('/api/items/')).toEqual([]);
  expect(complaints).toEqual([]);
});

test('keeps the field and its button above the keyboard when the text is long', async () => {
  const { page, service } = await open({ as: 'ann' });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.goto(`${service.url}/builders`);
  await button('Posts of a friend').click();
  await button('Add a comment').first().click();
  const text = page.getByRole('textbox', { name: 'Add a comment' });
  await text.fill('See it twice.\n'.repeat(14));

  const covered = 336;
  // The callback runs inside the browser and can't see the test's variables, so the height is
  // passed as an argument.
  await page.evaluate((height) => (globalThis as InPage).__platform.inject('keyboard', height), covered);
  // The y coordinate where the keyboard begins. A viewport 800 pixels high would give 800 - 336 =
  // 464.
  const edge = page.viewportSize()!.height - covered;
  const isAbove = async (part: typeof text) => {
    // `boundingBox` returns null for an element that isn't visible. Destructuring it then throws,
    // so a missing part can't pass as being above the keyboard.
    const { y, height } = (await part.boundingBox())!;
    return y > 0 && y + height <= edge;
  };
  await until(() => isAbove(text), true);
  expect([await isAbove(text), await isAbove(button('Post'))]).toEqual([true, true]);
});

test("keeps the rest of the form visible when a list's title ends in a hashtag", async () => {
  const { page, service } = await open({ as: 'ann' });
  await page.goto(`${service.url}/createList`);
  await page.getByRole('button', { name: 'Books', exact: true }).click();
  const searched = page.waitForResponse(/hashtag/i);
  await page.getByRole('textbox', { name: 'Title' }).fill('For the train #nobodyhasthis');
  await searched;
  expect(await page.getByText('Make private').isVisible()).toBe(true);
});

test('opens a review that was written while sharing, not an older draft', async () => {
  const { page } = await open({ as: 'ann' });
  const button = (name: string) => page.getByRole('button', { name, exact: true }).first();
  const review = page.getByRole('textbox', { name: 'Your review' });
  await button('Rate').click();
  await page.getByRole('radio', { name: '4 stars' }).click();
  await button('Write a review').click();
  await review.fill('Slow at first');
  // Escape leaves the editor without sending, which makes "Slow at first" the older draft that
  // must not come back at the end.
  await page.keyboard.press('Escape');
  await review.waitFor({ state: 'detached' });

  await button('Share').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Add a comment' }).click();
  await page.getByRole('textbox', { name: 'Add a comment' }).fill('Worth the wait.');
  await button('Done').click();
  await page.getByText('"Worth the wait."').waitFor();
  await page.keyboard.press('Escape');

  await button('Your rating: 4 of 5').click();
  await button('Edit your review: Worth the wait.').click();
  expect(await review.inputValue()).toBe('Worth the wait.');
});
