import type { Page } from 'playwright-core';

export const setUpBegins = (page: Page) =>
  page.getByRole('heading', { name: 'Tell us a bit more about yourself' }).waitFor();

/** Completes the setup of a new account in as few steps as possible, by picking five podcasts. */
export async function passSetUp(page: Page) {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await setUpBegins(page);
  await press('Next');
  await press('Podcasts');
  await press('Comedy');
  await press('Next');
  for (const title of ['Serial', 'Criminal', 'Casefile', 'Radiolab', 'Planet Money']) await press(title);
  await press('Next');
  await press('Done');
  // The next page suggests people to follow. It is skipped if there are none.
  const next = page.getByRole('button', { name: 'Next', exact: true });
  await next.or(page.getByText('Setup complete!')).waitFor();
  if (await next.isVisible()) await next.click();
}
