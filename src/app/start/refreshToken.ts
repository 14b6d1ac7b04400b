import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { CacheManager } from '@/session/cache/CacheManager';

/** A token that is valid until midnight. Until it expires, today's data doesn't need to be reloaded. */
export const refreshToken = {
  renew: () => CacheManager.setItemWithToken(STORAGE_KEYS.APP_REFRESH_TOKEN, true, CacheManager.getEndOfDayToken()),
  isValid: async () => (await CacheManager.getItemWithPromise(STORAGE_KEYS.APP_REFRESH_TOKEN)) !== null,
};
