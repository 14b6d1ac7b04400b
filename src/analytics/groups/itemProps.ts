import { display } from '@/core/items/display';
import type { Comment, Item } from '@/core/types';
import { categoryValue } from './categoryValue';
import { groupPostedTo } from './groupProps';
import type { TrackingOrigin } from './originProps';
import { defaultProps } from './userProps';

/** An item with what a feed or an advertiser adds to it. */
export interface TrackedItem extends Omit<Item, 'club'> {
  club?: string | { _id?: string; name?: string } | null;
  reason?: unknown;
  curator?: { firstName?: string };
  reasonText?: string;
  reasonType?: string;
  tag?: string;
  sponsored?: boolean;
  ioNumber?: string;
  comments?: Comment[];
}

function curatedBy({ reason, curator, sourceUser }: TrackedItem, origin: TrackingOrigin) {
  if (reason || (origin === 'Discover' && !sourceUser)) return { 'Curated By': 'Suggested' };
  return curator ? { 'Curated By': curator.firstName } : {};
}

function richWhyType({ sponsored, ioNumber, tag, reasonType }: TrackedItem) {
  if (sponsored) return { 'Rich Why Type': 'Sponsored', 'IO Number': ioNumber };
  if (!reasonType) return {};
  return { 'Rich Why Type': tag && reasonType === 'pickRecs' ? `${tag} Auto List Tag` : reasonType };
}

/** What events tell about an item. */
export function itemProps(item: TrackedItem | null | undefined, origin: TrackingOrigin, withTip = false) {
  if (!item) return {};
  return {
    ...defaultProps(item.sourceUser, origin),
    'Item Id': item.thirdPartyId,
    Title: item.title,
    Category: categoryValue(item.categories),
    ...curatedBy(item, origin),
    ...(item.reasonText && { 'Rich Why': item.reasonText }),
    ...richWhyType(item),
    ...(withTip && { 'Tip Present': !!item.comments?.some(({ isInsight }) => isInsight) }),
    ...groupPostedTo(item.club),
    ...(item.rating && { Rating: item.rating }),
    ...(item.sponsored && { Sponsored: item.sponsored }),
    ...(item.categories?.[0] === 'Books' && { 'Book Authors': display.getBookAuthors(item as Item) }),
  };
}
