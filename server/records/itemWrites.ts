import { catalog } from '../catalog/catalog';
import { assign } from '../data/assign';
import { newId } from '../data/ids';
import { date, some } from '../data/shapes';
import { type ItemRecord, itemRecord, type UserRecord } from '../data/types';
import { withMember } from '../data/withMember';
import type { World } from '../data/World';
import type { Fields } from '../http/Call';
import { Problem } from '../http/Problem';
import { checked, ids, text, texts } from '../http/read';
import { postInClub } from './clubPostWrites';
import { memberClub } from './clubs';
import { ownItem, ownRecord } from './items';
import { hasReview } from './itemState';
import { notifyOfChange } from './messages';
import { newItem } from './newItem';
import { DESCRIPTION } from './titles';
import { visibleTo } from './visible';

const FLAGS = ['bookmarked', 'inProgress', 'doneIt', 'recommended', 'disliked'] as const;
const STATE = some(itemRecord.entries, [...FLAGS, 'suggestionBased', 'fromRecSelection', 'archived']);
const DATES = ['doneItDate', 'myStuffCreateDate', 'myStuffLastUpdateDate'] as const;
export const FACTS = some(itemRecord.entries, [...DESCRIPTION]);

/** Returns the date from a request. Null removes the stored one. */
const dateOf = (value: unknown) => (value === null ? null : checked(value, date));

function checkedRating(value: unknown) {
  const rating = Number(value);
  if (!(rating >= 0 && rating <= 5)) throw new Problem('A rating goes from 1 to 5.');
  return rating || null;
}

const isLike = (rating?: number | null) => (rating ?? 0) >= 4;

/** Removes the rating, and the like that it implied. */
export function clearRating(item: ItemRecord) {
  if (isLike(item.rating)) item.recommended = false;
  item.rating = null;
}

/** Returns the changes in a request. Missing fields stay unchanged, and so does the rating if it is null. */
function changesIn(sent: Fields, isKnown: boolean): Partial<ItemRecord> {
  const changes: Partial<ItemRecord> = { ...checked(sent, STATE), ...(!isKnown && checked(sent, FACTS)) };
  for (const field of DATES) if (sent[field] !== undefined) changes[field] = dateOf(sent[field]);
  if (sent.rating !== undefined && sent.rating !== null) changes.rating = checkedRating(sent.rating);
  // If the app sends only a rating, treat 4 or 5 stars as a like.
  if (changes.rating !== undefined) changes.recommended ??= isLike(changes.rating);
  if (changes.recommended) changes.disliked = false;
  else if (changes.disliked) changes.recommended = false;
  // Liking a title implies that the user has finished it, except for picks during onboarding.
  if (changes.recommended && changes.doneIt === undefined && !changes.fromRecSelection) {
    assign(changes, { bookmarked: false, inProgress: false, doneIt: true });
  }
  return changes;
}

/**
 * Moves a post back to its earlier place in friends' feeds if the last change had moved it up. Call this before a
 * change that undoes the last one.
 */
export function undoNews(item: ItemRecord) {
  if (item.actionDate === item.lastUpdateDate) item.actionDate = item.formerActionDate ?? item.actionDate;
}

export function change(item: ItemRecord, sent: Fields) {
  const now = new Date().toISOString();
  const state = () => FLAGS.map((flag) => item[flag]).join();
  const before = state();
  const { doneIt: wasDone, recommended: wasLiked, rating } = item;
  const isUndo = sent.myStuffLastUpdateDate !== undefined;
  if (isUndo) undoNews(item);
  assign(item, changesIn(sent, Boolean(catalog.find(item.categories[0] ?? '', item.thirdPartyId ?? ''))));
  if (state() !== before) {
    // An item that was created for a group becomes visible to others once the user changes its state outside the group.
    if (!ids([sent.club]).length) item.club = undefined;
    // Items that return to My Stuff get a new date.
    item.myStuffCreateDate = item.bookmarked || item.inProgress || item.doneIt ? (item.myStuffCreateDate ?? now) : null;
    if (!isUndo) item.myStuffLastUpdateDate = now;
    // Titles that the user finishes again get a new date, too.
    if (item.doneIt && !sent.doneItDate) item.doneItDate = (wasDone && item.doneItDate) || now;
  }
  if (item.recommended && !wasLiked && !(isUndo && item.likedDate)) item.likedDate = now;
  item.lastUpdateDate = now;
  // `actionDate` determines the item's place in friends' feeds. Saving or removing a title must not move an old review
  // to the top, and neither must an undo.
  const isNewPost = (item.doneIt && !wasDone) || (item.recommended && !wasLiked) || item.rating !== rating;
  const isNewState = state() !== before && !(item.rating || item.recommended || hasReview(item));
  if (!item.actionDate || ((isNewPost || isNewState) && !isUndo)) {
    item.formerActionDate = item.actionDate;
    item.actionDate = now;
  }
  return item;
}

/**
 * Returns the ids of the user's lists that refer to a title by its catalog id, as sample lists do. Most other lists
 * refer to the user's own record of the title.
 */
const sampleListsWith = (world: World, { _id: userId }: UserRecord, catalogId = '') =>
  world.listsByItem
    .get(catalogId)
    .filter(({ owner, archived }) => owner === userId && !archived)
    .map(({ _id }) => _id);

/**
 * Whether a request only creates a record. Such a request must not change an existing one: the app also sends it from a
 * device that doesn't know yet that the user has saved or rated the title on another one.
 */
const isOnlyCreation = ({ suggestionBased, recommended, doneIt, bookmarked }: Fields) =>
  suggestionBased === false && recommended === false && doneIt === false && bookmarked === undefined;

/** Creates or changes the user's record of a title. There is only one per user and title. */
export function keepItem(world: World, user: UserRecord, sent: Fields) {
  const [category = 'Misc'] = texts(sent.categories);
  const given = text(sent.thirdPartyId);
  const known = given ? catalog.find(category, given)?.item : undefined;
  // Custom items need an id, or the app would treat them all as the same item.
  const thirdPartyId = known?.thirdPartyId ?? (given || `custom-${newId()}`);
  const [club] = ids([sent.club]);
  if (club) memberClub(visibleTo(world, user), club);
  const own = ownRecord(world, user._id, category, thirdPartyId);
  if (!known && !text(sent.title) && !own?.title) throw new Problem('The item has no title.');
  const fresh = () =>
    newItem({
      userId: user._id,
      thirdPartyId,
      thirdPartyProvider: known?.thirdPartyProvider ?? text(sent.thirdPartyProvider),
      categories: [category],
      belongsToLists: sampleListsWith(world, user, known?._id),
      ...(club && { club }),
    });
  const item = own ?? world.items.add(change(fresh(), sent));
  if (own && !isOnlyCreation(sent)) change(own, sent);
  if (club) postInClub(world, user, item, club);
  return item;
}

/**
 * Returns the user's record of a title, creating it if necessary. Doesn't change an existing record, because the
 * request may contain another user's rating and states.
 */
export function keepTitle(world: World, user: UserRecord, sent: Fields) {
  const own = ownRecord(world, user._id, texts(sent.categories)[0] ?? '', text(sent.thirdPartyId));
  const { categories, thirdPartyId, thirdPartyProvider } = sent;
  return own ?? keepItem(world, user, { ...checked(sent, FACTS), categories, thirdPartyId, thirdPartyProvider });
}

/**
 * Adds or removes a user's like on another user's item and on its review, which share one card. Repeated likes have no
 * effect.
 */
export function likeItem(world: World, { _id }: UserRecord, item: ItemRecord, on: boolean) {
  notifyOfChange(world, item.likes.includes(_id), on, {
    from: _id,
    to: item.userId,
    action: 'item.LIKE_ITEM',
    about: `item/${item._id}`,
  });
  item.likes = withMember(item.likes, _id, on);
  const review = hasReview(item) ? world.comments.get(item.latestInsight?.commentId ?? '') : undefined;
  if (review) review.likes = withMember(review.likes, _id, on);
}

/** Finds the user's own item by its id. For a catalog id, returns the user's record of that title or creates it. */
export function ownOrNew(world: World, user: UserRecord, id: string) {
  const title = catalog.get(id);
  return title
    ? keepTitle(world, user, { categories: title.categories, thirdPartyId: title.thirdPartyId })
    : ownItem(world, user._id, id);
}
