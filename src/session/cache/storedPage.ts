import type { Page } from '@/core/PagedFeed';
import { CacheManager } from './CacheManager';

/**
 * In characters. Android gives an app only 6 MB for all stored values. If that space ran out, drafts and unsent changes
 * would be lost.
 */
const MAX_LENGTH = 300_000;

/** Returns the first records that fit on the device. Leaves out very large ones, such as a list of 2,000 titles. */
export function storable<R>(records: readonly R[]) {
  let total = 0;
  return records.filter((record) => {
    // Converting hundreds of lists would take too long when the app closes, so stop at the first one that doesn't fit.
    if (total > MAX_LENGTH) return false;
    const { length } = JSON.stringify(record);
    if (length > MAX_LENGTH) return false;
    total += length;
    return total <= MAX_LENGTH;
  });
}

/**
 * Stores the response with a feed's first page on the device. Pass the result to the feed as `recent`, so that the feed
 * displays this page after a restart if the server is slow or can't be reached. `pageOf` is only called in that case.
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
