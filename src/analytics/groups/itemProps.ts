import { display } from '@/core/items/display';
import type { Comment, Item } from '@/core/types';
import { categoryValue } from './categoryValue';
import { groupPostedTo, type TrackedClub } from './groupProps';
import type { TrackingOrigin } from './originProps';
import { defaultProps } from './userProps';

/** An item, with the fields that feeds and sponsors add. */
export interface TrackedItem extends Omit<Item, 'club'> {
  club?: TrackedClub;
  reason?: unknown;
  curator?: { firstName?: string };
  reasonText?: string;
  reasonType?: string;
  tag?: string;
  sponsored?: boolean;
  ioNumber?: string;
  comments?: (string | Comment)[];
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

/** Returns whether the item has a review. */
export const hasTip = ({ comments }: Pick<TrackedItem, 'comments'>) =>
  !!comments?.some((comment) => typeof comment === 'object' && comment.isInsight && !comment.archived);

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
    ...(withTip && { 'Tip Present': hasTip(item) }),
    ...groupPostedTo(item.club),
    ...(item.rating && { Rating: item.rating }),
    ...(item.sponsored && { Sponsored: item.sponsored }),
    ...(item.categories?.[0] === 'Books' && { 'Book Authors': display.getBookAuthors(item as Item) }),
  };
}

/**
 * Returns the item's properties without author and origin, for events that have their own, such as those about a post.
 */
export function itemPropsOnly(item: TrackedItem | null | undefined, withTip = false) {
  if (!item) return {};
  const { thirdPartyId, title, categories, reasonText, reasonType } = item;
  return {
    'Item Id': thirdPartyId,
    Title: title,
    Category: categoryValue(categories),
    ...curatedBy(item, null),
    ...(reasonText && { 'Rich Why': reasonText }),
    ...(reasonType && { 'Rich Why Type': reasonType }),
    ...(withTip && { 'Tip Present': hasTip(item) }),
  };
}
