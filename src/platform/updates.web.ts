import { settle } from './settle';
import type { Updates } from './updates';

/** Returns the scripts of this page. Their names differ in each build. */
const ownScripts = () =>
  Array.from(document.querySelectorAll<HTMLScriptElement>('script[src][defer]'), ({ src }) => new URL(src).pathname);

let isRestarting = false;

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
  async restart(atHome) {
    isRestarting = true;
    if (atHome) location.replace('/');
    else location.reload();
  },
  holdPage() {
    // Don't ask for confirmation if the app restarts itself, because that restart is necessary, for example after a
    // sign-out in another window.
    const ask = (event: Event) => void (isRestarting || event.preventDefault());
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  },
};
