import { useEffect, useRef } from 'react';
import { CACHE } from '@/core/constants/storageKeys';
import type { Ask, Club, Item, List } from '@/core/types';
import { itemSharing } from '@/features/sharing/itemSharing';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { promptQueue } from '@/nav/promptQueue';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';

/**
 * Returns a function that offers to share the user's first post in the group. It does nothing in private groups,
 * because only members could read the post.
 */
export function useShareOffer(club: Club, origin: string, { isFocused }: Pick<ScreenProps['navigation'], 'isFocused'>) {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  /** For a discussion, pass nothing: the group is shared instead. */
  return async (posted: { ask?: Ask; list?: List; item?: Item } = {}) => {
    const isSameSession = session.createCheck();
    const before = (await CacheManager.getItemWithPromise<string[]>(CACHE.CLUB_ENGAGEMENTS)) ?? [];
    if (club.isPrivate || before.includes(club._id) || !isSameSession()) return;
    CacheManager.setItem(CACHE.CLUB_ENGAGEMENTS, [...before, club._id]);
    const offer = () => {
      const { item, ask, list } = posted;
      if (item) return itemSharing.showItemSharePreviewTray({ item, origin: 'Club Detail' });
      const postType = ask ? 'ask' : list ? 'list' : 'discussion';
      const share = { title: 'Share your new post' };
      push('RichShareModal', { ...posted, club, origin, share, postedItem: true, postType });
    };
    promptQueue.showInTurn(offer, {
      isDue: () => isOpen.current && isSameSession(),
      isUntimely: () => !isFocused(),
    });
  };
}
