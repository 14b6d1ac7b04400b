const REQUEST_MS = 30_000;
const UPLOAD_MS = 120_000;

const isUpload = ({ body }: RequestInit) =>
  (typeof FormData !== 'undefined' && body instanceof FormData) ||
  (typeof Blob !== 'undefined' && body instanceof Blob);

/** A browser lets only 64 KB at once outlive their page. */
const MOST_LETTERS = 2000;

/** What the user has just done arrives, though they close the page at once. */
const outlivesPage = ({ method, body }: RequestInit) =>
  !!method && method !== 'GET' && typeof body === 'string' && body.length < MOST_LETTERS;

/**
 * The one way to the network. A request ends after 30 s, an upload after 120 s; the time covers the reading of the
 * answer's body too.
 */
export const http = {
  send(url: string, init: RequestInit = {}, ms = isUpload(init) ? UPLOAD_MS : REQUEST_MS): Promise<Response> {
    const controller = new AbortController();
    const stop = () => controller.abort();
    if (init.signal?.aborted) stop();
    init.signal?.addEventListener('abort', stop);
    return new Promise((resolve, reject) => {
      const timer = setTimeout(() => {
        stop();
        reject(Object.assign(new Error('The server did not answer in time.'), { name: 'TimeoutError' }));
      }, ms);
      // The timer goes on while the body is read; it must not keep a test's process alive.
      (timer as unknown as { unref?(): void }).unref?.();
      fetch(url, { ...init, keepalive: outlivesPage(init), signal: controller.signal }).then(resolve, (error) => {
        clearTimeout(timer);
        reject(error);
      });
    });
  },
};
