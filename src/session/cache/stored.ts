import { CacheManager } from './CacheManager';

/** Reads stored values. Resolves to null if a value is missing or has the wrong type. */
export const stored = {
  async text(key: string) {
    const value = await CacheManager.getItemWithPromise(key);
    return typeof value === 'string' ? value : null;
  },

  async date(key: string) {
    const date = new Date((await stored.text(key)) ?? '');
    return Number.isNaN(date.getTime()) ? null : date;
  },

  async record<T extends object>(key: string) {
    const value = await CacheManager.getItemWithPromise<T>(key);
    return value && typeof value === 'object' && !Array.isArray(value) ? value : null;
  },
};
