import { useEffect, useState } from 'react';
import type { GenreTaste, LikedDigest } from '@/api/routes/users';
import { UserService } from '@/api/UserService';
import { useNewestOnly } from '@/core/newestOnly';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { useReturn } from '@/nav/useReturn';

/** What a digest tells apart, with the name under which the service counts each. */
export const CATEGORIES = { 'TV & Movies': 'Screenplay', Books: 'Books', Podcasts: 'Podcasts' } as const;
export type Category = keyof typeof CATEGORIES;

/** What somebody likes, counted. It is asked for again whenever the profile comes back to the front. */
export function useDigest(userId: string, navigation: ScreenProps['navigation']) {
  const [digest, setDigest] = useState<Partial<LikedDigest>>({});
  const [genres, setGenres] = useState<Partial<GenreTaste>>({});
  const newestDigest = useNewestOnly();
  const newestGenres = useNewestOnly();

  // What is shown stays when an answer fails.
  const load = useStable(() => {
    const takeDigest = newestDigest(setDigest);
    const takeGenres = newestGenres(setGenres);
    void UserService.getUserCategoryDigest(userId).then(({ result }) => result && takeDigest(result));
    UserService.getTasteProfileGenresForUserId(userId).then(takeGenres, () => {});
  });
  useEffect(load, [load, userId]);
  useReturn(navigation, load);
  return { ...digest, genres };
}

/** A part of a whole in percent. What a computer makes of 0.29 times 100 is a little less than 29. */
export const percent = (share: unknown) => Math.trunc((Number(share) || 0) * 100 + 1e-6);
