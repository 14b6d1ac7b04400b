import { CategoryHelper } from '@/core/CategoryHelper';
import { Constants } from '@/core/Constants';
import { isMember } from '@/core/members';
import { idOf, recordOf } from '@/core/refs';
import type { List } from '@/core/types';
import { session } from '@/session/session';
import { UserManager } from '../UserManager';

const ownerOf = ({ owner }: List) => recordOf(owner);
const isOwn = (list: List) => (ownerOf(list)?._id ?? list.owner) === session.userId;
const getCategoryKey = (list: List) => CategoryHelper.format(list.categories);

const isSaved = ({ followers }: List) => isMember(followers, session.userId);

export const traits = {
  isOwn,
  /** Whether the user follows the list. */
  isSaved,
  /** Whether the list appears in My Stuff. */
  isHeld: (list: List) =>
    !list.archived &&
    !list.isSystemList &&
    (isOwn(list) || (isSaved(list) && !UserManager.hasBlocked(idOf(list.owner) ?? ''))),

  getCategoryKey,
  getCategoryAndStateKey: (list: List) => `${getCategoryKey(list)}_${isOwn(list) ? 'created' : 'saved'}`,

  isLocationBasedList: (list?: List | null) => ['Restaurants', 'Places'].includes(list?.categories?.[0] ?? ''),
  isVIPList: (list: List) => ownerOf(list)?.status === Constants.USER_STATUS.VIP && Boolean(ownerOf(list)?.hidden),
  isPublisherList: (list: List) => ownerOf(list)?.status === Constants.USER_STATUS.PUBLISHER,

  /** Sorts lists in place, newest first: the user's own by their last update, others by when the user followed them. */
  sortListsByRecency(lists: List[], followedDates: Record<string, string | null | undefined> = {}) {
    const time = (list: List) => {
      const { _id, savedDate = '', lastUpdateDate, createDate } = list;
      const savedHere = followedDates[_id] ?? '';
      // Use the later date, because the user may have followed the list again on another device.
      const date = isOwn(list) ? lastUpdateDate : (savedHere > savedDate ? savedHere : savedDate) || createDate;
      return Date.parse(date ?? '') || 0;
    };
    return lists.sort((one, other) => time(other) - time(one));
  },

  getCoverImage({ items }: List) {
    if (!Array.isArray(items)) return undefined;
    return items.findLast((item) => item.imageBackdrop)?.imageBackdrop ?? items.findLast((item) => item.image)?.image;
  },
};
