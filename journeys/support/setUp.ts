import type { Page } from 'playwright-core';

/** The first step of a new account's set-up. */
export const setUpBegins = (page: Page) =>
  page.getByRole('heading', { name: 'Tell us a bit more about yourself' }).waitFor();

/** Goes through the set-up of a new account on the shortest way, by a few podcasts. */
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
  // Whoever comes from a social network meets friends here, or nobody.
  const next = page.getByRole('button', { name: 'Next', exact: true });
  await next.or(page.getByText('Setup complete!')).waitFor();
  if (await next.isVisible()) await next.click();
}
