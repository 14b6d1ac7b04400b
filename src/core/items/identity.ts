import type { ShownItem } from '../ShownItem';
import type { Item } from '../types';

/** The user's own data about an item. */
const OWN_FIELDS: readonly string[] = [
  'bookmarked',
  'recommended',
  'archived',
  'doneIt',
  'disliked',
  'inProgress',
  'rating',
  'latestInsight',
  '_internalDeleted',
  'neutral',
] satisfies (keyof Item)[];

/**
 * Fields of one user's post or list, such as dates and the group, or of an advertisement. Don't copy them to another
 * user's record.
 */
const POST_FIELDS: readonly string[] = [
  'club',
  'belongsToLists',
  'totalRecommendations', // in a live list, the number of users who rated the item
  'doneItDate',
  'myStuffCreateDate',
  'myStuffLastUpdateDate',
  'sponsored',
] satisfies (keyof ShownItem)[];

const omit = (item: Item, fields: readonly string[]): Item =>
  Object.fromEntries(Object.entries(item).filter(([name]) => !fields.includes(name)));

export const identity = {
  /** Includes the category, because a movie and a show may have the same id. */
  getItemKey: (item: Item) => `${item.categories?.[0] || 'Misc'}_${item.thirdPartyId}`,

  /** Returns an item's key for a row. An item without a `thirdPartyId` is identified by its `_id` or title. */
  getRowKey: (item: Item): string => String(item.thirdPartyId ? identity.getItemKey(item) : (item._id ?? item.title)),

  isSameItem: (one?: Item | null, other?: Item | null) =>
    !!one &&
    !!other &&
    String(one.thirdPartyId) === String(other.thirdPartyId) &&
    one.categories?.[0] === other.categories?.[0],

  isScreenplay: (category?: string | null) => ['screenplay', 'movies', 'shows'].includes(category?.toLowerCase() ?? ''),

  cleanItem: (item: Item): Item => omit(item, OWN_FIELDS),

  /**
   * Returns a copy of an item for a user who has no record of it yet. If the item comes from another user, the copy
   * leaves out that user's rating, dates and group.
   */
  newToUser: (item: Item): Item => omit(identity.cleanItem(item), POST_FIELDS),

  /**
   * Removes fields that must not overwrite the stored record: an empty rating and the creation date. Changes the item
   * in place.
   */
  cleanItemBeforeMerge(item: Item, whenEmpty: (keyof Item)[] = ['rating'], always: (keyof Item)[] = ['createDate']) {
    for (const name of whenEmpty) if (item[name] === null || item[name] === undefined) delete item[name];
    for (const name of always) delete item[name];
    return item;
  },

  /**
   * Like `cleanItemBeforeMerge`, but for a full record. If it is newer than the stored one, a missing rating means that
   * the user removed it.
   */
  cleanFetchedItem(item: Item, held: Item) {
    const isNewer = (item.lastUpdateDate ?? '') > (held.lastUpdateDate ?? '');
    if (isNewer) item.rating ??= null;
    return identity.cleanItemBeforeMerge(item, isNewer ? [] : ['rating']);
  },
};
