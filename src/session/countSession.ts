import { CacheManager } from './cache/CacheManager';

/**
 * Increments a session counter. The first value is the string "1", not a number, because analytics expects it that way.
 */
export async function countSession(key: string): Promise<string | number> {
  const before = Number.parseInt(String(await CacheManager.getItemWithPromise(key)), 10);
  const now = Number.isNaN(before) ? '1' : before + 1;
  CacheManager.setItem(key, now);
  return now;
}
