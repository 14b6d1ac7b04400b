import type { Item, List } from '@/core/types';

/** What the editors have put among what is trending. */
export type Curated =
  | { rowType: 'list'; wrappedList: { list: List; category?: string; meta?: { description?: string } } }
  | { rowType: 'stacked_list'; wrappedStackedLists: CuratedStack }
  | { rowType: 'item'; wrappedItems: { item: Item; meta?: { description?: string } }[] };

/** Several lists on one theme. */
export interface CuratedStack {
  category?: string;
  meta?: { header?: string; title?: string; description?: string; image?: string };
  stackedLists?: List[];
}

export type Found = Item | (Curated & { _id?: string });

/** Whether something that was found is a title of the catalogue. */
export const isTitle = (found: Found): found is Item => !('rowType' in found && found.rowType);
