import { settle } from './settle';
import type { Updates } from './updates';

/** Returns the scripts of this page. Their names differ in each build. */
const ownScripts = () =>
  Array.from(document.querySelectorAll<HTMLScriptElement>('script[src][defer]'), ({ src }) => new URL(src).pathname);

/** Browsers load the latest version on each visit, but a page that stays open may be outdated. */
export const updates: Updates = {
  fetch: () =>
    settle(
      async () => {
        const answer = await fetch('/', { cache: 'no-store' });
        const page = await answer.text();
        return answer.ok && ownScripts().some((path) => !page.includes(path));
      },
      false,
      10_000,
    ),
  restart: async () => location.reload(),
};
