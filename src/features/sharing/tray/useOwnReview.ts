import { useEffect, useRef, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import type { Insight, Item } from '@/core/types';
import { useStable } from '@/core/useStable';

/** What of the user's own goes out with an item. A new one each time that they change their mind. */
export interface Choice {
  review: Insight | null;
  /** The review is on the card, and the link leads to it. */
  isShared: boolean;
}

const NONE: Choice = { review: null, isShared: false };
const choiceOf = (review?: Insight | null): Choice => (review?.comment ? { review, isShared: true } : { ...NONE });

/** The user's own review of the item that is about to be shared, and whether it goes along. */
export function useOwnReview(item: Item | undefined, given?: Insight | null) {
  const [choice, setChoice] = useState(() => choiceOf(given));
  /** What stands on the screen. */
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
        if (search.current === found) choose(choiceOf(error ? null : review));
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
    /** The newest choice, once the review has been looked for and the card shows it. */
    async settled(isWanted: () => boolean) {
      await search.current;
      while (drawn.current !== newest.current && isWanted()) await new Promise((resolve) => setTimeout(resolve, 16));
      return newest.current;
    },
  };
}
