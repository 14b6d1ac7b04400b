import type { Item, User } from '@/core/types';
import { categoryValue } from './categoryValue';
import { groupPostedTo, type TrackedClub } from './groupProps';
import type { TrackingOrigin } from './originProps';
import { defaultProps } from './userProps';

/** A list, with the fields that feeds add. */
export interface TrackedList {
  _id?: string;
  title?: string;
  categories?: string[];
  items?: Item[];
  isPrivate?: boolean;
  reason?: unknown;
  curator?: { firstName?: string };
  reasonText?: string;
  reasonType?: string;
  owner?: string | User;
  club?: TrackedClub;
  tag?: string;
  /** Whether the user has saved the suggested list as their own. */
  realized?: boolean;
}

export function listOwnerType({ owner }: TrackedList) {
  if (!owner || typeof owner !== 'object') return null;
  if (owner.status === 'PUBLISHER') return 'Publisher List';
  return owner.status === 'VIP' && (owner as { hidden?: boolean }).hidden ? 'VIP List' : null;
}

export function listProps(list: TrackedList | null | undefined, origin: TrackingOrigin) {
  if (!list) return {};
  const reasonType = list.reasonType === 'blmList' ? 'BLM List' : list.reasonType;
  const curator = list.reason ? 'Suggested' : list.curator?.firstName;
  return {
    ...defaultProps(list.owner, origin),
    'List Id': list._id,
    Title: list.title,
    'List Title': list.title,
    Category: categoryValue(list.categories) || categoryValue(list.items?.[0]?.categories),
    'Is Private': !!list.isPrivate,
    ...(curator && { 'Curated By': curator }),
    ...(list.reasonText && { 'Rich Why': list.reasonText }),
    ...(reasonType && { 'Rich Why Type': listOwnerType(list) ?? reasonType }),
    ...groupPostedTo(list.club),
  };
}

export const sparkProps = (spark?: TrackedList | null) =>
  spark
    ? {
        'Autolist Id': spark._id,
        Category: categoryValue(spark.categories),
        Subcategory: spark.tag,
      }
    : {};
