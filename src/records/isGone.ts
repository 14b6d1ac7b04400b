import { idOf, type Ref } from '@/core/refs';
import type { Ask, List } from '@/core/types';
import { ownership } from '@/session/ownership';
import { itemRecords } from './items/records';
import { lists } from './tables';
import { UserManager } from './UserManager';

/**
 * Whether a list or an ask (a request for recommendations) that was loaded earlier should no longer be displayed,
 * because the list was deleted or the user has blocked the owner. Call this in an `observer`.
 */
export const isGone = ({ _id, owner }: List | Ask) =>
  !!lists.get(_id)?.archived || UserManager.hasBlocked(idOf(owner) ?? '');

/** Whether the user has blocked the author of a post. Call this in an `observer`. */
export const isByBlocked = (post: object) => {
  const { owner, sourceUser } = post as { owner?: Ref; sourceUser?: Ref };
  return UserManager.hasBlocked(idOf(owner ?? sourceUser) ?? '');
};

/** Whether the user has deleted their own post about an item since it was loaded. Call this in an `observer`. */
export const isDeletedPost = (item: object) =>
  ownership.isItemOwner(item) && !!itemRecords.getItem(item)?._internalDeleted;
