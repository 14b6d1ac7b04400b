import type { Page } from 'playwright-core';
import { titleIn } from '../../server/records/titles';
import { userId } from '../../server/seed/people';
import type { RunningService } from '../../server/start';
import type { Handle } from './deeds';

/** Requests that the app sends without any action by the user. */
const BY_ITSELF = /^\/api\/(beats|users\/v2\/seen\/it|users\/mynetwork\/batch\/\w+|users\/signout|users\/[\da-f]{24})$/;

/** Keys of stored values that belong to the device, not to a user. */
const OF_DEVICE = /^(platform:|appRefreshToken$|cacheManagerTokenMapKey$|AppRating_Key$)/;

/** Returns the keys of stored values that belong to a user. After a sign-out, there should be none. */
export const leftovers = async (page: Page) =>
  (await page.evaluate(() => Object.keys(localStorage))).filter((key) => !OF_DEVICE.test(key));

/**
 * Returns errors if the app shows the previous user's titles, or sends that user's changes from the next user's
 * account. Call it while the next user is in My Stuff and hasn't changed anything yet.
 */
export async function traces(page: Page, { world, requests }: RunningService, previous: Handle, next: Handle) {
  const sent = requests.filter(
    ({ method, path, userId: by }) => by === userId(next) && method !== 'GET' && !BY_ITSELF.test(path),
  );

  const titles = (user: Handle) =>
    world.items.where((one) => one.userId === userId(user)).map(({ _id }) => titleIn(world, _id)?.title ?? '');
  const text = await page.locator('body').innerText();
  const shown = titles(previous).filter((title) => title && text.includes(title) && !titles(next).includes(title));

  return [
    ...sent.map(({ method, path }) => `${method} ${path} was sent in the name of ${next}, who has done nothing yet`),
    ...shown.map((title) => `My Stuff shows ${next} "${title}", which only ${previous} has`),
  ];
}
