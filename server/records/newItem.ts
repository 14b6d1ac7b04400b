import { newId } from '../data/ids';
import type { ItemRecord } from '../data/types';

export function newItem(given: Partial<ItemRecord> & Pick<ItemRecord, 'userId' | 'categories'>): ItemRecord {
  const now = new Date().toISOString();
  return {
    _id: newId(),
    bookmarked: false,
    inProgress: false,
    doneIt: false,
    recommended: false,
    disliked: false,
    rating: null,
    createDate: now,
    lastUpdateDate: now,
    likes: [],
    belongsToLists: [],
    latestInsight: null,
    ...given,
  };
}
