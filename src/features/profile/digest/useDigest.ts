import { useEffect, useState } from 'react';
import type { GenreTaste, LikedDigest } from '@/api/routes/users';
import { UserService } from '@/api/UserService';
import { useNewestOnly } from '@/core/newestOnly';
import { NumberHelper } from '@/core/NumberHelper';
import { useIsLate } from '@/core/useIsLate';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { useReturn } from '@/nav/useReturn';
import { recent } from '@/records/recent';

/** Categories for which the profile shows statistics. The values are the server's names. */
export const CATEGORIES = { 'TV & Movies': 'Screenplay', Books: 'Books', Podcasts: 'Podcasts' } as const;
export type Category = keyof typeof CATEGORIES;

/** Maximum time to wait for both requests, so that all statistics appear together. */
const MAX_WAIT_MS = 3000;

/**
 * Returns the statistics of a user's likes. Refetches them whenever the user returns to the profile, and when
 * `refreshes` changes.
 */
export function useDigest(userId: string, navigation: ScreenProps['navigation'], refreshes?: number) {
  const last = recent.of<{ digest: Partial<LikedDigest>; genres: Partial<GenreTaste> }>(`digest ${userId}`);
  const [digest, setDigest] = useState<Partial<LikedDigest>>(() => last.get()?.digest ?? {});
  const [genres, setGenres] = useState<Partial<GenreTaste>>(() => last.get()?.genres ?? {});
  /** Whether both requests have ended or have taken too long. */
  const [isSettled, setSettled] = useState(false);
  const isLate = useIsLate(userId);
  const newestDigest = useNewestOnly();
  const newestGenres = useNewestOnly();

  // Keep the displayed statistics if a request fails.
  const load = useStable(() => {
    const takeDigest = newestDigest(setDigest);
    const takeGenres = newestGenres(setGenres);
    void Promise.allSettled([
      UserService.getUserCategoryDigest(userId).then(({ result }) => result && takeDigest(result)),
      UserService.getTasteProfileGenresForUserId(userId).then(takeGenres),
    ]).then(() => setSettled(true));
  });
  useEffect(load, [load, userId, refreshes]);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(true), MAX_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);
  useReturn(navigation, load);
  const store = useStable(() => void (digest.categories && last.set({ digest, genres })));
  useEffect(store, [store, digest, genres]);
  const isShown = isSettled || (isLate && !!digest.categories);
  return { ...(isShown && digest), genres: isShown ? genres : {}, isSettled: isShown };
}

/**
 * Converts a fraction to a whole percentage. Adds a tiny amount to correct rounding errors: 0.29 * 100 is slightly less
 * than 29.
 */
export const percent = (share: unknown) =>
  NumberHelper.toPercent(Number(share) || 0, (value) => Math.trunc(value + 1e-6));
