import { useEffect, useState } from 'react';
import { UserService } from '@/api/UserService';
import { useNewestOnly } from '@/core/newestOnly';
import type { Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import type { ScreenProps } from '@/nav/params';
import { useReturn } from '@/nav/useReturn';

/** What a digest tells apart, with the name under which the service counts each. */
export const CATEGORIES = { 'TV & Movies': 'Screenplay', Books: 'Books', Podcasts: 'Podcasts' } as const;
export type Category = keyof typeof CATEGORIES;

interface Share {
  /** Of all that the person likes, from 0 to 1; some services send a text. */
  percentage?: number | string;
  items?: Item[];
}
interface Digest {
  categories?: Partial<Record<(typeof CATEGORIES)[Category], Share>>;
  totalLikes?: number;
  totalRatings?: number;
}
export interface Genres {
  genres?: { genre: string; count: number }[];
  totalCount?: number;
}

/** What somebody likes, counted. It is asked for again whenever the profile comes back to the front. */
export function useDigest(userId: string, navigation: ScreenProps['navigation']) {
  const [digest, setDigest] = useState<Digest>({});
  const [genres, setGenres] = useState<Partial<Record<Category, Genres>>>({});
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
