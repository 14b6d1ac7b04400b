import { Platform } from 'react-native';
import { KVLogger } from '@/core/KVLogger';
import { files } from '@/platform/files';
import { CacheManager } from './CacheManager';

const KEY = 'video.cache.clear';

async function empty() {
  const folder = `${files.cachesDir}/${Platform.OS === 'android' ? 'ExpoVideoCache' : 'expo-video-cache'}`;
  try {
    if (!(await files.exists(folder))) return;
    await files.remove(folder);
    CacheManager.setItem(KEY, { clearDate: CacheManager.getEndOfDayToken().expireDate });
  } catch (error) {
    KVLogger.logError(error);
  }
}

export const videoCache = {
  /**
   * Deletes the video player's cache folder, which can grow to 1 GB, at most once a day unless forced. At the start, call
   * it before the first clip loads, because players don't expect their files to disappear.
   */
  async checkAndClearVideoCache(force = false) {
    const last = force ? null : await CacheManager.getItemWithPromise<{ clearDate: string }>(KEY);
    if (!(new Date(last?.clearDate ?? 0) >= new Date())) await empty();
  },
};
