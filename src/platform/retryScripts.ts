type Load = (path: string) => Promise<void>;

const scope = globalThis as { __loadBundleAsync?: Load };

/** After this time, the next import of a script requests it again. */
const RETRY_AFTER_MS = 8000;
/** Long enough for the largest script on a slow connection. */
const TIMEOUT_MS = 60_000;

/**
 * Makes `import()` request a script again if the first request hangs, and fail if no request is answered. Expo's loader
 * waits forever, so pressing "Try again" would have no effect.
 */
export function retryScripts() {
  const load = scope.__loadBundleAsync;
  if (!load) return;
  const pending = new Map<string, { loaded: Promise<void>; retry(): void }>();
  const counts = new Map<string, number>();

  function start(path: string) {
    let requestedAt = 0;
    let timer: ReturnType<typeof setTimeout>;
    let request = () => {};
    const loaded = new Promise<void>((resolve, reject) => {
      request = () => {
        requestedAt = performance.now();
        clearTimeout(timer);
        timer = setTimeout(() => reject(new Error(`No answer for ${path}`)), TIMEOUT_MS);
        const count = (counts.get(path) ?? 0) + 1;
        counts.set(path, count);
        // Change the URL, because the browser may hold back a second request for the same URL until the first has
        // finished.
        load!(count > 1 ? `${path}?${count}` : path).then(resolve, reject);
      };
      request();
    });
    const retry = () => void (performance.now() - requestedAt > RETRY_AFTER_MS && request());
    pending.set(path, { loaded, retry });
    const end = () => {
      clearTimeout(timer);
      pending.delete(path);
    };
    loaded.then(end, end);
    return loaded;
  }

  scope.__loadBundleAsync = (path) => {
    const earlier = pending.get(path);
    earlier?.retry();
    return earlier?.loaded ?? start(path);
  };
}
