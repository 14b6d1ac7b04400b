import type { Page } from '@/core/PagedFeed';
import { CacheManager } from './CacheManager';

/**
 * Stores the response with a feed's first page on the device. Pass the result to the feed as `recent`, so that the feed
 * displays this page if the app starts without a connection. `pageOf` is only called in that case.
 */
export function storedPage<Reply, Row, Cursor>(key: string, pageOf: (reply: Reply) => Page<Row, Cursor>) {
  let reply: Reply | null = null;
  return {
    store: (fresh: Reply) => CacheManager.setItem(key, fresh),
    async read() {
      reply = null;
      reply = await CacheManager.getItemWithPromise<Reply>(key);
    },
    get: () => (reply ? pageOf(reply) : undefined),
    set() {},
  };
}
