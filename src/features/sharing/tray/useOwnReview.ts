import { useEffect, useRef, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import type { Insight, Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { itemRecords } from '@/records/items/records';

/**
 * The user's review, and whether to share it with the item. Each change creates a new object, so comparing two objects
 * shows whether anything has changed.
 */
export interface Choice {
  review: Insight | null;
  /** Whether the card shows the review and the link opens it. */
  isShared: boolean;
}

const NONE: Choice = { review: null, isShared: false };
const choiceOf = (review?: Insight | null): Choice => (review?.comment ? { review, isShared: true } : { ...NONE });

/** Returns the review from the user's record of the item. A review written on another device may be missing there. */
function storedReview(item?: Item) {
  const insight = item && itemRecords.getItem(item)?.latestInsight;
  return insight && !insight.archived ? { ...insight, id: insight.commentId ?? insight._id } : null;
}

/** Loads the user's own review of the item, and stores whether to share it. */
export function useOwnReview(item: Item | undefined, given?: Insight | null) {
  const [choice, setChoice] = useState(() => choiceOf(given ?? storedReview(item)));
  /** The choice that is currently rendered. */
  const drawn = useRef(choice);
  const newest = useRef(choice);
  const search = useRef<Promise<void>>(undefined);
  useEffect(() => void (drawn.current = choice));

  const choose = (next: Choice) => {
    newest.current = next;
    setChoice(next);
  };
  const look = useStable(() => {
    const { categories: [category] = [], thirdPartyId } = item ?? {};
    if (!category || !thirdPartyId) return;
    const found = new Promise<void>((resolve) => {
      ItemService.getLatestItemCommentByUser(category, thirdPartyId, (error, review) => {
        if (search.current === found) {
          const next = choiceOf(error ? storedReview(item) : review);
          const before = newest.current;
          // Keep sharing off if the user turned it off while the stored review was displayed.
          choose({ ...next, isShared: next.isShared && (!before.review || before.isShared) });
        }
        resolve();
      });
    });
    search.current = found;
  });
  useEffect(() => {
    if (!given) look();
  }, [given, look]);

  return {
    ...choice,
    look,
    toggle: () => choose({ ...newest.current, isShared: !newest.current.isShared }),
    isNewest: (one: Choice) => one === newest.current,
    /** Returns the latest choice once the review has loaded and the card is rendered with it. */
    async settled(isWanted: () => boolean) {
      await search.current;
      while (drawn.current !== newest.current && isWanted()) await new Promise((resolve) => setTimeout(resolve, 16));
      return newest.current;
    },
  };
}
