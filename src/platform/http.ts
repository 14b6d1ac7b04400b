import { Platform } from 'react-native';

const REQUEST_TIMEOUT_MS = 30_000;
const UPLOAD_TIMEOUT_MS = 120_000;

const isUpload = ({ body }: RequestInit) =>
  (typeof FormData !== 'undefined' && body instanceof FormData) ||
  (typeof Blob !== 'undefined' && body instanceof Blob);

/** Browsers allow 64 KB of pending `keepalive` requests and reject more. Analytics uses half of that. */
const MAX_KEEPALIVE_LENGTH = 20_000;
let outliving = 0;

/** Sends a request. Small writes arrive even if the page closes immediately. */
async function send(url: string, init: RequestInit) {
  const { method = 'GET', body = '' } = init;
  const letters = typeof body === 'string' ? body.length : Infinity;
  if (method === 'GET' || init.keepalive !== undefined || outliving + letters > MAX_KEEPALIVE_LENGTH)
    return fetch(url, init);
  outliving += letters;
  try {
    return await fetch(url, { ...init, keepalive: true });
  } finally {
    outliving -= letters;
  }
}

/**
 * Use this for responses that are never cached. Otherwise, browsers delay a request for up to 20 s while an earlier one
 * to the same URL hangs, in case its response can be shared.
 */
export const noStore: RequestInit = Platform.OS === 'web' ? { cache: 'no-store' } : {};

/**
 * Use this for all requests. A request fails if the whole response hasn't arrived within 30 s, or 120 s for an upload.
 */
export const http = {
  /** Whether the browser reports that it is offline. Always false on phones. */
  isOffline: () => (globalThis.navigator as { onLine?: boolean } | undefined)?.onLine === false,

  send(
    url: string,
    init: RequestInit = {},
    ms = isUpload(init) ? UPLOAD_TIMEOUT_MS : REQUEST_TIMEOUT_MS,
  ): Promise<Response> {
    const controller = new AbortController();
    const stop = () => controller.abort();
    if (init.signal?.aborted) stop();
    init.signal?.addEventListener('abort', stop);
    return new Promise((resolve, reject) => {
      const timer = setTimeout(() => {
        stop();
        reject(Object.assign(new Error('The server did not answer in time.'), { name: 'TimeoutError' }));
      }, ms);
      // The timer also covers the response body. It must not keep a test's process alive.
      (timer as unknown as { unref?(): void }).unref?.();
      send(url, { ...init, signal: controller.signal }).then(resolve, (error) => {
        clearTimeout(timer);
        reject(error);
      });
    });
  },
};
