import { settle } from './settle';
import type { Updates } from './updates';

/** The scripts that this page was started from; each build gives its own other names. */
const ownScripts = () =>
  Array.from(document.querySelectorAll<HTMLScriptElement>('script[src][defer]'), ({ src }) => new URL(src).pathname);

/** A browser gets the newest version with each visit. A page that stays open may outlive its own. */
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
