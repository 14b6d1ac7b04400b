import { KVLogger } from '@/core/KVLogger';
import type { Done, Failure } from '@/core/types';
import { session } from '../session';
import type { ExpiryToken } from './expiryTokens';
import { KeyValueCache } from './KeyValueCache';

type Fetch<T> = (done: Done<T>) => void;
type CacheCallback<T> = (error?: Failure | null, value?: T | null, fromCache?: boolean) => void;

/** A feed with nothing but tutorial cards counts as empty. */
const isFilled = (feed: unknown) => {
  const data = (feed as { data?: unknown } | null)?.data;
  return Array.isArray(data) && data.some((card) => (card as { type?: string } | null)?.type !== 'tutorial');
};

/**
 * The app's key-value cache, with helpers that check it before making a request. They don't call back after the session
 * has ended.
 */
class CacheBeforeNetwork extends KeyValueCache {
  /**
   * Calls back with the cached value or, if there is none, with the fetched one. Always fetches, and caches the result
   * for next time ("stale-while-revalidate").
   */
  getItemAndFetchNewDataWithToken<T>(
    key: string,
    token: ExpiryToken | null,
    callback: CacheCallback<T>,
    fetch: Fetch<T>,
  ) {
    const onCached = session.unlessEnded((cached: T | null) => {
      try {
        if (cached) callback(null, cached);
      } catch (error) {
        // Keep going: if a cached value crashes its screen, the fresh one must replace it.
        KVLogger.logError({ key, error });
      }
      const onResponse = session.unlessEnded((error?: Failure | null, result?: T | null) => {
        if (!error && result) this.setItemWithToken(key, result, token);
        if (!cached) callback(error, result);
      });
      fetch(onResponse);
    });
    this.getItem<T>(key, onCached);
  }

  getItemAndFetchNewData<T>(key: string, callback: CacheCallback<T>, fetch: Fetch<T>) {
    this.getItemAndFetchNewDataWithToken(key, null, callback, fetch);
  }

  /** Makes a request only if there is no cached feed with content. */
  getItemOrFetchNewDataWithToken<T>(
    key: string,
    token: ExpiryToken | null,
    callback: CacheCallback<T>,
    fetch: Fetch<T>,
  ) {
    const onCached = session.unlessEnded((cached: T | null) => {
      if (isFilled(cached)) return callback(null, cached, true);
      const onResponse = session.unlessEnded((error?: Failure | null, result?: T | null) => {
        if (!error && result) this.setItemWithToken(key, result, token);
        callback(error, result, false);
      });
      fetch(onResponse);
    });
    this.getItem<T>(key, onCached);
  }

  getItemOrFetchNewData<T>(key: string, callback: CacheCallback<T>, fetch: Fetch<T>) {
    this.getItemOrFetchNewDataWithToken(key, null, callback, fetch);
  }
}

export const CacheManager = new CacheBeforeNetwork();
