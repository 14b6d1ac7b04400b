import { CacheManager } from './cache/CacheManager';

/** Counts one more session under a key: the text "1" first, then the numbers 2, 3 and so on. */
export async function countSession(key: string): Promise<string | number> {
  const before = Number.parseInt(String(await CacheManager.getItemWithPromise(key)), 10);
  const now = Number.isNaN(before) ? '1' : before + 1;
  CacheManager.setItem(key, now);
  return now;
}
