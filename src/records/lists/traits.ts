import { CategoryHelper } from '@/core/CategoryHelper';
import { Constants } from '@/core/Constants';
import { isMember } from '@/core/members';
import type { List } from '@/core/types';
import { session } from '@/session/session';

const ownerOf = ({ owner }: List) => (typeof owner === 'object' ? owner : undefined);
const isOwn = (list: List) => (ownerOf(list)?._id ?? list.owner) === session.userId;
const getCategoryKey = (list: List) => CategoryHelper.format(list.categories);

const isSaved = ({ followers }: List) => isMember(followers, session.userId);

/** What can be told from a list's record: what it is about and whose it is. */
export const traits = {
  isOwn,
  /** The user has it in My Stuff, though somebody else made it. */
  isSaved,
  /** It is one of the user's lists. */
  isHeld: (list: List) => !list.archived && !list.isSystemList && (isOwn(list) || isSaved(list)),

  getCategoryKey,
  getCategoryAndStateKey: (list: List) => `${getCategoryKey(list)}_${isOwn(list) ? 'created' : 'saved'}`,

  isLocationBasedList: (list?: List | null) => ['Restaurants', 'Places'].includes(list?.categories?.[0] ?? ''),
  isVIPList: (list: List) => ownerOf(list)?.status === Constants.USER_STATUS.VIP && Boolean(ownerOf(list)?.hidden),
  isPublisherList: (list: List) => ownerOf(list)?.status === Constants.USER_STATUS.PUBLISHER,

  /** Sorts in place, the newest first. What others made counts from the day on which the user followed it. */
  sortListsByRecency(lists: List[], followedDates: Record<string, string | null | undefined> = {}) {
    const time = (list: List) => {
      const date = isOwn(list) ? list.lastUpdateDate : followedDates[list._id] || list.createDate;
      return Date.parse(date ?? '') || 0;
    };
    return lists.sort((one, other) => time(other) - time(one));
  },

  /** The newest wide picture among the items, else the newest of any form. */
  getCoverImage({ items }: List) {
    if (!Array.isArray(items)) return undefined;
    return items.findLast((item) => item.imageBackdrop)?.imageBackdrop ?? items.findLast((item) => item.image)?.image;
  },
};
