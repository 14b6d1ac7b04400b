import type { Item } from '@/core/types';

export const undoRecord = (item: Item) => ({
  bookmarked: !!item.bookmarked,
  inProgress: !!item.inProgress,
  doneIt: !!item.doneIt,
  recommended: !!item.recommended,
  disliked: !!item.disliked,
  neutral: !!item.neutral,
  rating: item.rating ?? null,
  doneItDate: item.doneItDate ?? null,
  myStuffCreateDate: item.myStuffCreateDate,
  myStuffLastUpdateDate: item.myStuffLastUpdateDate,
});

export type UndoRecord = ReturnType<typeof undoRecord>;
