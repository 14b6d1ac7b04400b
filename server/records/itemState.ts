import type { ItemRecord } from '../data/types';

export const isActedOn = (item: ItemRecord) =>
  Boolean(item.bookmarked || item.inProgress || item.doneIt || item.recommended || item.disliked || item.rating);

export const hasReview = ({ latestInsight }: ItemRecord) => Boolean(latestInsight && !latestInsight.archived);
