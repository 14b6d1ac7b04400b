import { Platform } from 'react-native';

const REQUEST_MS = 30_000;
const UPLOAD_MS = 120_000;

const isUpload = ({ body }: RequestInit) =>
  (typeof FormData !== 'undefined' && body instanceof FormData) ||
  (typeof Blob !== 'undefined' && body instanceof Blob);

/** A browser lets 64 KB at once outlive their page and refuses what is beyond. The reports of use take half of it. */
const MOST_LETTERS = 20_000;
let outliving = 0;

/** Sends what the user has just done so that it arrives though they close the page at once. */
async function send(url: string, init: RequestInit) {
  const { method = 'GET', body = '' } = init;
  const letters = typeof body === 'string' ? body.length : Infinity;
  if (method === 'GET' || init.keepalive !== undefined || outliving + letters > MOST_LETTERS) return fetch(url, init);
  outliving += letters;
  try {
    return await fetch(url, { ...init, keepalive: true });
  } finally {
    outliving -= letters;
  }
}

/**
 * For answers that are never kept. A browser otherwise lets a request wait up to 20 s for an earlier one to the same
 * address that hangs, in case its answer serves for both. On phones this would change the address.
 */
export const unkept: RequestInit = Platform.OS === 'web' ? { cache: 'no-store' } : {};

/**
 * The one way to the network. A request ends after 30 s, an upload after 120 s; the time covers the reading of the
 * answer's body too.
 */
export const http = {
  /** Whether the device itself knows that nothing can be reached. Phones don't say. */
  isOffline: () => (globalThis.navigator as { onLine?: boolean } | undefined)?.onLine === false,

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
      send(url, { ...init, signal: controller.signal }).then(resolve, (error) => {
        clearTimeout(timer);
        reject(error);
      });
    });
  },
};
