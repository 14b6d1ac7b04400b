import { Platform } from 'react-native';
import { KVLogger } from '@/core/KVLogger';
import { files } from '@/platform/files';
import { CacheManager } from './CacheManager';

const KEY = 'video.cache.clear';

async function empty() {
  const folder = Platform.OS === 'android' ? `${files.cachesDir}/video-cache` : `${files.documentsDir}/KTVHTTPCache`;
  try {
    if (!(await files.exists(folder))) return;
    await files.remove(folder);
    CacheManager.setItem(KEY, { clearDate: CacheManager.getEndOfDayToken().expireDate });
  } catch (error) {
    KVLogger.logError(error);
  }
}

export const videoCache = {
  /** Deletes the video player's cache folder, at most once a day unless forced. */
  async checkAndClearVideoCache(force = false) {
    const last = force ? null : await CacheManager.getItemWithPromise<{ clearDate: string }>(KEY);
    if (!(new Date(last?.clearDate ?? 0) >= new Date())) await empty();
  },
};
