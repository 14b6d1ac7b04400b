import type { Item } from '@/core/types';
import type { UndoRecord } from './actions';

/** How the user stands to an item now, so that a change can be taken back. */
export const undoRecord = (item: Item): UndoRecord => ({
  bookmarked: !!item.bookmarked,
  inProgress: !!item.inProgress,
  doneIt: !!item.doneIt,
  recommended: !!item.recommended,
  disliked: !!item.disliked,
  neutral: !!item.neutral,
  rating: item.rating ?? null,
  doneItDate: item.doneItDate ?? null,
  myStuffLastUpdateDate: item.myStuffLastUpdateDate,
});
