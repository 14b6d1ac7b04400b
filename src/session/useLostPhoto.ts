import { useEffect } from 'react';
import { ImageHelper } from '@/core/ImageHelper';
import { useStable } from '@/core/useStable';
import { CacheManager } from './cache/CacheManager';
import { session } from './session';

const KEY = 'photo.purpose';

/**
 * Android may terminate the app while the camera is open, and keeps the photo until the app asks for it. Calls `onPath`
 * with the photo if it was taken for the given `purpose`. Call the returned function before opening the camera or
 * gallery.
 */
export function useLostPhoto(purpose: string, onPath: (path: string) => void) {
  const show = useStable(onPath);
  useEffect(() => {
    const find = async (expected?: string | null) => {
      if (expected !== purpose) return;
      const isSameSession = session.createCheck();
      const photo = await ImageHelper.lostPhoto().catch(() => null);
      if (photo && isSameSession()) show(photo.path);
    };
    CacheManager.getItem<string>(
      KEY,
      session.unlessEnded((expected) => void find(expected)),
    );
  }, [purpose, show]);
  return () => CacheManager.setItem(KEY, purpose);
}
