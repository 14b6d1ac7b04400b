import { catalog } from '../catalog/catalog';
import { idFor, pick } from '../data/ids';
import type { CatalogItem, ItemRecord } from '../data/types';
import type { World } from '../data/World';
import { newItem } from '../records/newItem';
import { userId } from './people';
import { readTable, several } from './readTable';
import { daysAgo } from './time';

type State = Partial<Pick<ItemRecord, 'bookmarked' | 'inProgress' | 'doneIt' | 'recommended' | 'disliked' | 'rating'>>;

/** The states that a user's sample titles get, in this order. After the last one, they start over. */
export const STATES: State[] = [
  { bookmarked: true },
  { doneIt: true, recommended: true, rating: 5 },
  { bookmarked: true },
  { inProgress: true },
  { doneIt: true, rating: 3 },
  { doneIt: true, recommended: true, rating: 4 },
  { doneIt: true, disliked: true, rating: 1 },
];

export function seedItem(world: World, handle: string, title: CatalogItem, days: number, state: State): ItemRecord {
  const date = daysAgo(days);
  const category = title.categories[0] ?? '';
  return world.items.add(
    newItem({
      _id: idFor('item', handle, category, title.title),
      userId: userId(handle),
      thirdPartyId: title.thirdPartyId,
      thirdPartyProvider: title.thirdPartyProvider,
      categories: title.categories,
      ...state,
      createDate: date,
      lastUpdateDate: date,
      actionDate: date,
      myStuffCreateDate: date,
      myStuffLastUpdateDate: date,
      ...(state.doneIt && { doneItDate: date }),
    }),
  );
}

/** Adds a review to a user's item, with the item's date. */
export function addReview(world: World, item: ItemRecord, text: string) {
  const { createDate } = item;
  const comment = world.comments.add({
    _id: idFor('review', item._id),
    comment: text,
    commentType: 'item',
    on: item._id,
    author: item.userId,
    createDate,
    lastUpdateDate: createDate,
    archived: false,
    isInsight: true,
    likes: item.likes,
    mentions: [],
    imageURLs: [],
  });
  item.latestInsight = {
    commentId: comment._id,
    _id: comment._id,
    comment: text,
    mentions: [],
    imageURLs: [],
    archived: false,
    createDate,
  };
}

function seedReviews(world: World) {
  const handles = [...world.users.values()].map((user) => user.handle);
  for (const row of readTable('reviews')) {
    const { handle = '', category = '', title = '', text = '' } = row;
    const rating = Number(row.rating);
    // The dates in the table apply to Ann. Other users' reviews are more recent, so that they appear among the new asks
    // in her feed.
    const days = Number(row.days) / (handle === 'ann' ? 1 : 6);
    const item = seedItem(world, handle, catalog.named(category, title), days, {
      doneIt: true,
      recommended: rating > 3,
      rating,
    });
    item.likes = handles.filter((other) => other !== handle && pick(`${other} likes ${item._id}`, 4) === 0).map(userId);
    addReview(world, item, text);
  }
}

/** Returns how many days ago a user added a title. The time of day varies per user. */
const dayOf = (handle: string, at: number) =>
  handle === 'ann' ? 5 + at * 4 : 1 + at * 4 + pick(`day ${handle}`, 96) / 24;

export function seedTaste(world: World) {
  seedReviews(world);
  for (const { handle = '', category = '', titles } of readTable('shelves')) {
    for (const [at, title] of several(titles, ';').entries())
      seedItem(world, handle, catalog.named(category, title), dayOf(handle, at), STATES[at % STATES.length] ?? {});
  }
}
