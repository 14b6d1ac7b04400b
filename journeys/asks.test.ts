import type { Page } from 'playwright-core';
import { TestClient } from '../server/testClient';
import { deliver } from './support/device';
import { open, openBeside } from './support/open';
import { until } from './support/until';

type Opened = Awaited<ReturnType<typeof open>>;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name, exact: true });
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name });
const card = (page: Page, title: string) => page.getByRole('article', { name: `Suggestion: ${title}` });
const askOf = ({ service }: Opened, start: string) =>
  service.world.asks.first(({ askText }) => askText.startsWith(start))!;

/** Opens the composer for a question about books. */
async function compose(page: Page) {
  await tab(page, 'Asks').click();
  await tab(page, 'Books').click();
  await button(page, /^Compose a Book Ask/).click();
  return field(page, 'Your question');
}

test('shows both users the same suggestions, votes and comments for an ask', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const question = await compose(page);
  await question.fill('A strange house?');
  await button(page, 'Post').click();
  await page.getByRole('article').nth(4).waitFor();

  const ben = await openBeside(opened, 'ben');
  const address = `${service.url}/askDetail/${askOf(opened, 'A strange house')._id}`;
  await ben.goto(address);
  await tab(ben, 'Comments').click();
  await button(ben, 'Suggest').click();
  await field(ben, 'Search').fill('wolf');
  await button(ben, 'Wolf Hall').click();
  await button(ben, 'Suggest Wolf Hall').click();
  await ben.getByText('Suggested', { exact: true }).waitFor();
  await button(ben, 'Back').click();
  // The new suggestion is the last one on the Suggestions tab, so the page switches to that tab and scrolls down.
  const isInView = async () => (await card(ben, 'Wolf Hall').boundingBox())!.y < ben.viewportSize()!.height;
  await until(isInView, true);
  await card(page, 'Wolf Hall').getByText('Suggested by Ben').waitFor();

  const first = ben.getByRole('article').first();
  const title = (await first.getAttribute('aria-label'))!;
  await first.getByRole('button', { name: /^Vote for/ }).click();
  const votes = (on: Page) => on.getByRole('article', { name: title }).getByText('upvoted by 1 other').count();
  await until(() => votes(page), 1);
  await first.getByRole('button', { name: 'Add a comment' }).click();
  await ben.keyboard.type('Read it in a bath');
  await button(ben, 'Post').click();
  await tab(page, /^1 Comment/).click();
  await page.getByText('Read it in a bath').last().waitFor();

  await page.goto(address);
  await ben.goto(address);
  for (const on of [page, ben]) {
    await card(on, 'Wolf Hall').waitFor();
    await tab(on, '6 Suggestions').waitFor();
    await tab(on, '1 Comment').waitFor();
    expect(await votes(on)).toBe(1);
  }
  expect(complaints).toEqual([]);
});

test('keeps rejected and unfinished input, and lets the user retry posting, editing, ending and saving an ask', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service } = opened;
  await (await compose(page)).fill('Half a question');
  const companion = page.getByRole('switch', { name: /Vesk/ });
  await companion.click();
  await button(page, 'Back').click();
  const question = await compose(page);
  expect(await question.inputValue()).toBe('Half a question');
  expect(await companion.isChecked()).toBe(false);
  await companion.click();
  service.fail({ method: 'POST', path: '/api/asks', code: 1000, message: 'Not now.' });
  await button(page, 'Post').click();
  await page.getByText('Not now.').waitFor();
  await button(page, 'OK').click();
  await page.waitForTimeout(1000); // a quicker tap would be ignored as a double tap
  service.fail({ method: 'POST', path: '/api/asks', delay: 2000 });
  await button(page, 'Post').click();
  await button(page, 'Back').click();
  await compose(page);
  expect(await button(page, 'Post').count()).toBe(0);
  // The composer closes once the question is posted.
  await page.getByRole('link', { name: 'Half a question' }).click();
  await button(page, 'More').click();

  await button(page, 'Edit Ask').click();
  await question.fill('A whole question');
  service.fail({ method: 'PUT', path: '/api/asks/*', code: 1000, message: 'Not that either.' });
  await button(page, 'Post').click();
  await page.getByText('Not that either.').waitFor();
  await button(page, 'OK').click();
  await page.waitForTimeout(1000);
  await button(page, 'Post').click();
  await page.getByText('A whole question').last().waitFor();
  expect(askOf(opened, 'A whole question')).toMatchObject({ open: true });

  service.fail({ method: 'PUT', path: '/api/asks/*', code: 1000, message: 'It goes on.' });
  await button(page, 'More').click();
  await button(page, 'End Ask').click();
  await button(page, 'Yes').click();
  await page.getByText('It goes on.').waitFor();
  await until(() => page.getByText('Request has ended').count(), 0);
  await button(page, 'More').click();
  await button(page, 'End Ask').click();
  await button(page, 'Yes').click();
  await page.getByText('Request has ended').waitFor();
  await until(() => askOf(opened, 'A whole question').open, false);

  await page.getByRole('article').first().waitFor();
  await button(page, 'More').click();
  await button(page, 'Save as List').click();
  await page.getByRole('textbox').first().fill('Houses');
  service.fail({ method: 'POST', path: '/api/lists*', code: 1000 });
  await button(page, 'DONE').click();
  await button(page, 'Retry').click();
  await page.getByText('List added to My Stuff').waitFor();
  expect(service.world.lists.first(({ title }) => title === 'Houses')?.items.length).toBeGreaterThan(0);
});

test('shows suggestions that arrive while the socket of an ask is disconnected', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service } = opened;
  const lines: { cut(): void }[] = [];
  await page.routeWebSocket(/\/hub\//, (line) => {
    const server = line.connectToServer();
    lines.push({ cut: () => void Promise.all([server.close(), line.close({ code: 1011 })]) });
  });
  const { _id } = askOf(opened, 'Something historical');
  await page.goto(`${service.url}/askDetail/${_id}`);
  await until(() => lines.length, 1);
  await tab(page, '2 Suggestions').waitFor();
  const dov = new TestClient(service);
  await dov.signIn('dov');
  await page.waitForTimeout(500); // until the socket is connected
  lines[0]!.cut();
  await dov.post(`/api/asks/${_id}/suggestions`, { item: { title: 'Dune', categories: ['Books'], thirdPartyId: '1' } });
  await tab(page, '3 Suggestions').waitFor();
  expect(lines.length).toBe(2);

  // The socket doesn't report a withdrawn suggestion, but returning to the app reloads the ask.
  const { _id: withdrawn } = service.world.suggestionsByAsk.get(_id).at(-1)!;
  await dov.put(`/api/asks/suggestions/${withdrawn}/unlike`, {});
  await deliver(page, 'appState', 'active');
  await tab(page, '2 Suggestions').waitFor();

  service.fail({ method: 'POST', path: '/api/connect/*', times: 9, hang: true });
  service.fail({ method: 'POST', path: '/companion', delay: 1000 });
  await button(page, 'Back').click();
  await (await compose(page)).fill('A strange house?');
  await button(page, 'Post').click();
  await page.getByText('While you wait for community suggestions').waitFor();
  await page.getByRole('article').first().waitFor();
});

test('hides an ask in a private group from non-members', async () => {
  const opened = await open({ as: 'ben' });
  const { page, service } = opened;
  const { _id } = askOf(opened, 'What do we read after Piranesi');
  const address = `${service.url}/askDetail/${_id}`;
  await page.goto(address);
  await button(page, '+ Add').click();
  await field(page, /search/i).fill('dune');
  await page.keyboard.press('Enter');
  await button(page, /^Add: Dune/).click();
  await field(page, 'Add a comment').fill('Sand for months');
  await page.goBack(); // closes only the field, which keeps the text and the attached title
  await button(page, 'Add a comment').first().click();
  await button(page, 'Remove Dune').waitFor();
  await button(page, 'Post').click();
  await page.getByText('Sand for months').last().waitFor();

  const greta = await openBeside(opened, 'greta');
  await greta.goto(address);
  await greta.getByText('Sand for months').last().waitFor();
  await greta.getByText('Dune').last().waitFor();

  const outsider = await openBeside(opened, 'liam');
  await outsider.goto(address);
  await outsider.getByText('This ask does not exist, or it is private.').waitFor();
  await button(outsider, 'Back').click();
  await tab(outsider, 'Home').waitFor();
});

test("removes a person's asks from the community's asks after the user blocks that person", async () => {
  const { page, service } = await open({ as: 'ann' });
  await page.goto(`${service.url}/communityAsks`);
  await page.getByRole('link', { name: 'Hugo Almeida' }).last().click();
  for (const name of ['Profile options', 'Block User', 'Yes, Block User', 'OK']) await button(page, name).click();
  await page.goBack();
  await button(page, 'Next ask').waitFor();
  await page.getByRole('article').first().waitFor();
  expect(await page.getByText('We need a comedy').count()).toBe(0);
});

test('moves the suggestions down when a question grows', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service } = opened;
  await page.goto(`${service.url}/askDetail/${askOf(opened, 'What is a film that I can watch')._id}`);
  await button(page, 'More').click();
  await button(page, 'Edit Ask').click();
  await field(page, 'Your question').fill('What else is there to watch on a rainy Sunday? '.repeat(10));
  await button(page, 'Post').click();
  await page.getByText('What else is there').last().waitFor();
  const edges = async () => {
    const tabs = (await page.getByRole('tablist').first().boundingBox())!;
    const first = (await page.getByRole('article').first().boundingBox())!;
    return [tabs.y > 400, first.y >= tabs.y + tabs.height];
  };
  await until(edges, [true, true]);
});

test('keeps the scroll position in the suggestions after visiting a title', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service } = opened;
  await page.goto(`${service.url}/askDetail/${askOf(opened, 'What is a film that I can watch')._id}`);
  const last = page.getByRole('article').nth(3);
  await last.scrollIntoViewIfNeeded();
  const place = async () => Math.round((await last.boundingBox())!.y);
  const before = await place();
  await last.getByRole('button', { name: /open details$/ }).click();
  await page
    .getByText('Where to Watch')
    .or(page.getByRole('button', { name: 'Share' }))
    .first()
    .waitFor();
  await page.goBack();
  await until(place, before);
  expect(before).toBeLessThan(844);
});
