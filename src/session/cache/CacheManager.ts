import { KVLogger } from '@/core/KVLogger';
import type { Done, Failure } from '@/core/types';
import { session } from '../session';
import type { ExpiryToken } from './expiryTokens';
import { KeyValueCache } from './KeyValueCache';

/** Starts a request and answers once with its outcome. */
type Fetch<T> = (done: Done<T>) => void;
type Answer<T> = (error?: Failure | null, value?: T | null, fromCache?: boolean) => void;

/** A feed counts as filled when it holds more than tutorial cards. */
const isFilled = (feed: unknown) => {
  const data = (feed as { data?: unknown } | null)?.data;
  return Array.isArray(data) && data.some((card) => (card as { type?: string } | null)?.type !== 'tutorial');
};

/** The app's one door to what the device keeps by key, and the ways to put it before a request. */
class CacheBeforeNetwork extends KeyValueCache {
  /** Answers with the kept value when there is one, and keeps a fresh one for the next time. */
  getItemAndFetchNewDataWithToken<T>(key: string, token: ExpiryToken | null, callback: Answer<T>, fetch: Fetch<T>) {
    const keep = this.keeper(key, token);
    this.getItem<T>(key, (kept) => {
      try {
        if (kept) callback(null, kept);
      } catch (error) {
        // What a screen can't show must be replaced, or it fails each time.
        KVLogger.logError({ key, error });
      }
      fetch((error, result) => {
        keep(error, result);
        if (!kept) callback(error, result);
      });
    });
  }

  getItemAndFetchNewData<T>(key: string, callback: Answer<T>, fetch: Fetch<T>) {
    this.getItemAndFetchNewDataWithToken(key, null, callback, fetch);
  }

  /** Asks for a feed only when none is kept that holds something. */
  getItemOrFetchNewDataWithToken<T>(key: string, token: ExpiryToken | null, callback: Answer<T>, fetch: Fetch<T>) {
    const keep = this.keeper(key, token);
    this.getItem<T>(key, (kept) => {
      if (isFilled(kept)) return callback(null, kept, true);
      fetch((error, result) => {
        keep(error, result);
        callback(error, result, false);
      });
    });
  }

  getItemOrFetchNewData<T>(key: string, callback: Answer<T>, fetch: Fetch<T>) {
    this.getItemOrFetchNewDataWithToken(key, null, callback, fetch);
  }

  /** What comes after a change of session belongs to somebody else, and is not kept. */
  private keeper(key: string, token: ExpiryToken | null) {
    const sameSession = session.watch();
    return (error?: Failure | null, result?: unknown) => {
      if (!error && result && sameSession()) this.setItemWithToken(key, result, token);
    };
  }
}

export const CacheManager = new CacheBeforeNetwork();
