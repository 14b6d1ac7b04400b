import { assign } from '../data/assign';
import type { ItemRecord, ListRecord } from '../data/types';
import type { World } from '../data/World';
import { type Call, me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { ids, list, record, text } from '../http/read';
import { itemView, ownItem, seenItem } from '../records/items';
import { change, clearRating, keepItem, keepTitle, likeItem, ownOrNew, undoNews } from '../records/itemWrites';
import { putInList, takeFromList } from '../records/listItems';
import { ownList } from '../records/lists';
import { notifyAll, withdraw } from '../records/messages';
import { addComment, copyReviewToItem } from '../records/reviews';

const answer = (item: ItemRecord) => ({ item: itemView(item) });
const own = (call: Call) => ownItem(call.service.world, me(call)._id, call.params.itemId ?? '');

const inList = (move: (world: World, list: ListRecord, item: ItemRecord) => void) => (call: Call) => {
  const { world } = call.service;
  const item = ownOrNew(world, me(call), call.params.itemId ?? '');
  move(world, ownList(call.visible, call.params.listId ?? '', me(call)), item);
  return answer(item);
};

const additionOf = (list: ListRecord, item: ItemRecord) =>
  ({
    from: list.owner,
    action: 'list.ITEM_ADDED_TO_LIST',
    about: { list: `list/${list._id}`, item: `item/${item._id}` },
  }) as const;

/** Adds items to a list and notifies its followers, but only about the last item. */
function addToList(world: World, target: ListRecord, ...items: ItemRecord[]) {
  const latest = putInList(world, target, items).at(-1);
  if (latest) notifyAll(world, target.followers, additionOf(target, latest));
}

function removeFromList(world: World, target: ListRecord, item: ItemRecord) {
  takeFromList(world, target, item);
  for (const to of target.followers) withdraw(world, { ...additionOf(target, item), to });
}

/** The state fields of an item that its user has deleted. */
const NOTHING_DONE = {
  bookmarked: false,
  inProgress: false,
  doneIt: false,
  recommended: false,
  disliked: false,
  doneItDate: null,
  myStuffCreateDate: null,
  myStuffLastUpdateDate: null,
};

/** Deletes all of the user's reviews of the item, because others would otherwise see an earlier one. */
function clearReview(world: World, item: ItemRecord) {
  // There is nothing to do if the app has already deleted the review's comment with another request.
  if (!item.latestInsight || item.latestInsight.archived) return;
  for (const comment of world.commentsBySubject.get(item._id)) {
    if (!comment.isInsight || comment.author !== item.userId) continue;
    comment.archived = true;
    copyReviewToItem(world, comment);
  }
}

const clear = (rating: boolean, review: boolean) => (call: Call) => {
  const item = own(call);
  if (rating) {
    undoNews(item);
    clearRating(item);
  }
  if (review) clearReview(call.service.world, item);
  item.lastUpdateDate = new Date().toISOString();
  return answer(item);
};

const like = (on: boolean) => (call: Call) => {
  const item = call.visible.items.get(call.params.itemId);
  if (!item || (on && call.visible.isPostDeleted(item)))
    throw new Problem('This post does not exist, or it is private.');
  likeItem(call.service.world, me(call), item, on);
  return { item: seenItem(call.visible, item) };
};

export const itemWrites = family({
  'POST createItemPath': (call) => answer(keepItem(call.service.world, me(call), record(call.body.item))),
  'PUT updateItemPath': (call) => answer(change(own(call), record(call.body.item))),
  'PUT clearItemPath': (call) => {
    const { world } = call.service;
    const item = assign(own(call), NOTHING_DONE);
    for (const post of world.postsByItem.get(item._id)) post.archived = true;
    for (const from of item.likes)
      withdraw(world, { from, to: item.userId, action: 'item.LIKE_ITEM', about: `item/${item._id}` });
    item.likes = [];
    return clear(true, true)(call);
  },
  'PUT clearItemRatingPath': clear(true, false),
  'PUT clearItemInsightPath': clear(false, true),
  'PUT itemLikePath': like(true),
  'PUT itemUnlikePath': like(false),
  'PUT addItemToListPath': inList(addToList),
  'PUT removeItemFromListPath': inList(removeFromList),

  'POST batchAddToListPath': (call) => {
    const { world } = call.service;
    const target = ownList(call.visible, call.params.listId ?? '', me(call));
    const categories = [text(call.body.category)];
    const items = ids(call.body.thirdPartyIds).map((id) =>
      keepTitle(world, me(call), { categories, thirdPartyId: id }),
    );
    addToList(world, target, ...items);
    return { success: true };
  },

  'POST batchRecommendPath': (call) => {
    const { world } = call.service;
    const done = list(call.body.items)
      .map(record)
      .map((sent) => {
        const item = keepItem(world, me(call), sent);
        if (text(sent.comment))
          addComment(world, me(call), 'item', item._id, { comment: sent.comment, isInsight: true });
        return [item._id, itemView(item)];
      });
    return { itemResults: Object.fromEntries(done) };
  },
});
