import type { Item } from '../types';

/** What the user did with an item, and the device's own marks. */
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

/** When and where somebody posted an item. Sent along, they would date the user's own record and post it in that group. */
const POST_FIELDS: readonly string[] = [
  'club',
  'belongsToLists',
  'doneItDate',
  'myStuffCreateDate',
  'myStuffLastUpdateDate',
] satisfies (keyof Item)[];

const omit = (item: Item, fields: readonly string[]): Item =>
  Object.fromEntries(Object.entries(item).filter(([name]) => !fields.includes(name)));

/** Which item a record is about, and what in it is the user's. */
export const identity = {
  /** The first category and the catalogue's id: a film and a show may share an id. */
  getItemKey: (item: Item) => `${item.categories?.[0] || 'Misc'}_${item.thirdPartyId}`,

  /** Tells rows apart: what users add themselves has no id of the catalogue. */
  getRowKey: (item: Item): string => String(item.thirdPartyId ? identity.getItemKey(item) : (item._id ?? item.title)),

  isSameItem: (one?: Item | null, other?: Item | null) =>
    !!one &&
    !!other &&
    String(one.thirdPartyId) === String(other.thirdPartyId) &&
    one.categories?.[0] === other.categories?.[0],

  isScreenplay: (category?: string | null) => ['screenplay', 'movies', 'shows'].includes(category?.toLowerCase() ?? ''),

  /** A copy without what the user did with the item. */
  cleanItem: (item: Item): Item => omit(item, OWN_FIELDS),

  /** A copy for a user who has no record of the item, which may come from somebody's post. */
  newToUser: (item: Item): Item => omit(identity.cleanItem(item), POST_FIELDS),

  /** Takes from a fresh record, in place, what must not replace the stored value: an empty rating, the creation date. */
  cleanItemBeforeMerge(item: Item, whenEmpty: (keyof Item)[] = ['rating'], always: (keyof Item)[] = ['createDate']) {
    for (const name of whenEmpty) if (item[name] === null || item[name] === undefined) delete item[name];
    for (const name of always) delete item[name];
    return item;
  },

  /** The same for a whole record: one that is newer than the held one also says that the rating was taken back. */
  cleanFetchedItem(item: Item, held: Item) {
    const isNewer = (item.lastUpdateDate ?? '') > (held.lastUpdateDate ?? '');
    if (isNewer) item.rating ??= null;
    return identity.cleanItemBeforeMerge(item, isNewer ? [] : ['rating']);
  },
};
