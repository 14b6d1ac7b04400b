import { catalogue } from '../catalogue/catalogue';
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
import { notify } from './messages';
import { newItem } from './newItem';
import { DESCRIPTION } from './titles';
import { visibleTo } from './visible';

const FLAGS = ['bookmarked', 'inProgress', 'doneIt', 'recommended', 'disliked'] as const;
const STATE = some(itemRecord.entries, [...FLAGS, 'suggestionBased', 'fromRecSelection', 'archived']);
const DATES = ['doneItDate', 'myStuffCreateDate', 'myStuffLastUpdateDate'] as const;
export const FACTS = some(itemRecord.entries, [...DESCRIPTION]);

/** A time; null takes it back. */
const dateOf = (value: unknown) => (value === null ? null : checked(value, date));

function checkedRating(value: unknown) {
  const rating = Number(value);
  if (!(rating >= 0 && rating <= 5)) throw new Problem('A rating goes from 1 to 5.');
  return rating || null;
}

const isLike = (rating?: number | null) => (rating ?? 0) >= 4;

/** Removes the stars, and the like that they stood for. */
export function clearRating(item: ItemRecord) {
  if (isLike(item.rating)) item.recommended = false;
  item.rating = null;
}

/** What a write changes: the fields that it sends and nothing else, so that a save never loses a rating. */
function changesIn(sent: Fields, isKnown: boolean): Partial<ItemRecord> {
  const changes: Partial<ItemRecord> = { ...checked(sent, STATE), ...(!isKnown && checked(sent, FACTS)) };
  for (const field of DATES) if (sent[field] !== undefined) changes[field] = dateOf(sent[field]);
  if (sent.rating !== undefined && sent.rating !== null) changes.rating = checkedRating(sent.rating);
  // The app sends stars without a like, but whoever gives 4 or 5 of them likes the title.
  if (changes.rating !== undefined) changes.recommended ??= isLike(changes.rating);
  if (changes.recommended) changes.disliked = false;
  else if (changes.disliked) changes.recommended = false;
  // Who recommends a title has seen it. A pick of the set-up says only that it is to the user's taste.
  if (changes.recommended && changes.doneIt === undefined && !changes.fromRecSelection) {
    assign(changes, { bookmarked: false, inProgress: false, doneIt: true });
  }
  return changes;
}

export function change(item: ItemRecord, sent: Fields) {
  const now = new Date().toISOString();
  const state = () => FLAGS.map((flag) => item[flag]).join();
  const before = state();
  const wasDone = item.doneIt;
  assign(item, changesIn(sent, Boolean(catalogue.find(item.categories[0] ?? '', item.thirdPartyId ?? ''))));
  if (state() !== before) {
    // What somebody does with a title outside of a group is no secret of the group.
    if (!ids([sent.club]).length) item.club = undefined;
    // An item that comes back to My Stuff is new there.
    item.myStuffCreateDate = item.bookmarked || item.inProgress || item.doneIt ? (item.myStuffCreateDate ?? now) : null;
    if (sent.myStuffLastUpdateDate === undefined) item.myStuffLastUpdateDate = now;
    // A title that is read or watched again counts from then on.
    if (item.doneIt && !sent.doneItDate) item.doneItDate = (wasDone && item.doneItDate) || now;
  }
  item.lastUpdateDate = now;
  item.actionDate = now;
  return item;
}

/** The user's record of a title, made when there is none: one for each user, category and id of the provider. */
export function keepItem(world: World, user: UserRecord, sent: Fields) {
  const [category = 'Misc'] = texts(sent.categories);
  const given = text(sent.thirdPartyId);
  const known = given ? catalogue.find(category, given)?.item : undefined;
  // An item of the user's own making gets an id, or the app could not tell two of them apart.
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
      ...(club && { club }),
    });
  const item = own ? change(own, sent) : world.items.add(change(fresh(), sent));
  if (club) postInClub(world, user, item, club);
  return item;
}

/**
 * The user's record of a title that they put into a list or suggest. It stays as it is: the app may send somebody else's
 * rating and marks along.
 */
export function keepTitle(world: World, user: UserRecord, sent: Fields) {
  const own = ownRecord(world, user._id, texts(sent.categories)[0] ?? '', text(sent.thirdPartyId));
  const { categories, thirdPartyId, thirdPartyProvider } = sent;
  return own ?? keepItem(world, user, { ...checked(sent, FACTS), categories, thirdPartyId, thirdPartyProvider });
}

/** Likes somebody's post of an item. A second like changes nothing. */
export function likeItem(world: World, { _id }: UserRecord, item: ItemRecord, on: boolean) {
  if (on && !item.likes.includes(_id))
    notify(world, { from: _id, to: item.userId, action: 'item.LIKE_ITEM', about: `item/${item._id}` });
  item.likes = withMember(item.likes, _id, on);
  item.actionDate = new Date().toISOString();
}

/** The user's own item by its id, or by the catalogue's id of a title that he has not touched yet. */
export function ownOrNew(world: World, user: UserRecord, id: string) {
  const title = catalogue.get(id);
  return title
    ? keepTitle(world, user, { categories: title.categories, thirdPartyId: title.thirdPartyId })
    : ownItem(world, user._id, id);
}
