import { CacheManager } from './cache/CacheManager';

/**
 * Increments a session counter. Don't convert the first value to a number, because analytics receives it as a string.
 */
export async function countSession(key: string): Promise<string | number> {
  const before = Number.parseInt(String(await CacheManager.getItemWithPromise(key)), 10);
  const now = Number.isNaN(before) ? '1' : before + 1;
  CacheManager.setItem(key, now);
  return now;
}
