import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { CacheManager } from '@/session/cache/CacheManager';

/** A mark that lasts until midnight: while it is there, today's data is loaded. */
export const refreshToken = {
  renew: () => CacheManager.setItemWithToken(STORAGE_KEYS.APP_REFRESH_TOKEN, true, CacheManager.getEndOfDayToken()),
  isValid: async () => (await CacheManager.getItemWithPromise(STORAGE_KEYS.APP_REFRESH_TOKEN)) !== null,
};
