import { observe, runInAction } from 'mobx';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { idOf } from '@/core/refs';
import type { Item, Comment } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { itemGroups } from '@/records/items/groups';
import { recentChanges } from '@/records/items/recentChanges';
import { itemRecords } from '@/records/items/records';
import { itemShelves } from '@/records/items/shelves';
import { itemStates } from '@/records/items/states';
import { drafts } from '@/session/drafts';
import { stageFlags } from '@/session/stages/stageFlags';
import { draftKey } from './modals/rating/reviewOf';
import { actions } from './store/actions';
import { clearing } from './store/clearing';
import { loading } from './store/loading';
import { itemPips } from './store/pips';

let isWatching = false;

function setTip(item: Item, _id: string, { comment, mentions, imageURLs }: Comment) {
  const { thirdPartyId, categories } = item;
  // If the user already has the item, merge only the review. The rest of `item` may include changes that the server
  // hasn't confirmed and can still reject.
  const about = itemRecords.hasItem(item) ? { thirdPartyId, categories } : item;
  itemRecords.addItemToMap({ ...about, latestInsight: { _id, comment, mentions, imageURLs } });
  // Discard the draft from the rating dialog, because it may be older than this review.
  drafts.discard(draftKey(item));
}

/** Updates reviews and comments in an item's record, without a request. */
const tips = {
  addTipToItemIfCurrent: (item: Item, comment: Comment) => setTip(item, comment.id || comment._id, comment),
  addTipToItem: (item: Item, comment: Comment) => setTip(item, comment._id, comment),

  /** Adds a comment to the item, or replaces an earlier version of the comment. */
  updateComment(item: Item, comment: Comment) {
    const comments = item.comments ?? [];
    const isSame = (other: Comment | string) => idOf(other) === comment.id;
    runInAction(() => {
      item.comments = comments.some(isSame)
        ? comments.map((other) => (isSame(other) ? comment : other))
        : [...comments, comment];
    });
  },
};

/**
 * Adds a dot to the My Stuff tab when the user adds a new item, unless they have opened the tab before. Subscribes only
 * once.
 */
function addInitialMyStuffPipForUserInteraction() {
  if (isWatching || stageFlags.isMyStuffInitialTabMessageComplete()) return;
  isWatching = true;
  const stop = observe(itemRecords.itemsMap, ({ type }) => {
    // Items that are still being loaded aren't new.
    if (type !== 'add' || !itemRecords.allItemsLoaded) return;
    stop();
    if (!stageFlags.isMyStuffInitialTabMessageComplete()) EventEmitterManager.emit(null, EVENTS.SHOW_SAVES_TAB_PIP);
  });
}

/** Combines the functions in `store/`, which load and change the user's items, with the queries in `records/items/`. */
export class ItemStore {
  /** Set by the root store, which creates this store. */
  rootStore: RootStore | null = null;

  constructor() {
    void itemPips.load();
    itemRecords.onOwnChange = recentChanges.add;
    itemRecords.loadAll = loading.loadAll;
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  reset() {
    itemRecords.reset();
    itemPips.reset();
    recentChanges.reset();
  }

  get itemsMap() {
    return itemRecords.itemsMap;
  }
  get items() {
    return itemRecords.items;
  }
  get initialItemsLoaded() {
    return itemRecords.initialItemsLoaded;
  }
  get allItemsLoaded() {
    return itemRecords.allItemsLoaded;
  }
  hasItem = itemRecords.hasItem;
  getItem = itemRecords.getItem;
  addItemToMap = itemRecords.addItemToMap.bind(itemRecords);
  batchAddItemsToMap = itemRecords.batchAddItemsToMap.bind(itemRecords);
  populateItemMap = itemRecords.populateItemMap.bind(itemRecords);

  initialize = loading.initialize;
  resetAndFetchUserItems = loading.resetAndFetchUserItems;
  fetchAllUserItems = loading.fetchAllUserItems;
  fetchSessionItems = loading.fetchSessionItems;
  lazilyLoadAllItemsFromCache = loading.lazilyLoadAllItemsFromCache;
  whenAllLoaded = itemRecords.whenAllLoaded;
  informItemLoadIfNeeded = loading.informItemLoadIfNeeded;

  bookmark = actions.bookmark;
  markInProgress = actions.markInProgress;
  markDone = actions.markDone;
  markRead = actions.markRead;
  setMarks = actions.setMarks;
  likeItem = actions.likeItem;
  unlikeItem = actions.unlikeItem;
  addRating = (item: Item, rating: number) =>
    actions.addRating(item, rating, (liked) => void this.rootStore?.todayStore.setLikedItem(liked));
  removeFromMyStuff = actions.removeFromMyStuff;
  addItemForUserIfNeeded = actions.addItemForUserIfNeeded;
  addItemToList = actions.addItemToList;
  removeItemFromList = actions.removeItemFromList;
  undoItemStateChange = actions.undoItemStateChange;
  clearItem = clearing.clearItem;
  clearItemRating = clearing.clearItemRating;
  clearItemInsight = clearing.clearItemInsight;
  clearItemInsightIfCurrent = clearing.clearItemInsightIfCurrent;
  addTipToItem = tips.addTipToItem;
  addTipToItemIfCurrent = tips.addTipToItemIfCurrent;
  updateComment = tips.updateComment;

  hasActedOnItem = itemStates.hasActedOnItem;
  hasActedOnItemDirect = itemStates.hasActedOnItemDirect;
  hasRecommendedItem = itemStates.hasRecommendedItem;
  isItemFromCategory = itemStates.isItemFromCategory;
  getItemState = itemStates.getItemState;

  // The user's items, grouped by key. `itemsByCategory` has keys such as "Books", and
  // `itemsByCategoryAndActionAndRating` has keys such as "Books_doneIt_5".
  get itemsByCategory() {
    return itemShelves.view('itemsByCategory');
  }
  get itemsByCategoryAndAction() {
    return itemShelves.view('itemsByCategoryAndAction');
  }
  get itemsByCategoryAndRating() {
    return itemShelves.view('itemsByCategoryAndRating');
  }
  get itemsByCategoryAndActionAndRating() {
    return itemShelves.view('itemsByCategoryAndActionAndRating');
  }
  get itemsByCategoryAndActionDate() {
    return itemShelves.view('itemsByCategoryAndActionDate');
  }
  get itemsByCategoryAndActionAndActionDate() {
    return itemShelves.view('itemsByCategoryAndActionAndActionDate');
  }

  get savedItems() {
    return itemGroups.savedItems;
  }
  getItemsForCategory = itemGroups.getItemsForCategory;
  getItemsForCategoryAndAction = itemGroups.getItemsForCategoryAndAction;
  getItemsForCategoryAndRating = itemGroups.getItemsForCategoryAndRating;
  getItemsForCategoryAndActionAndRating = itemGroups.getItemsForCategoryAndActionAndRating;
  getItemsForCategoryAndActionYear = itemGroups.getItemsForCategoryAndActionYear;
  getItemsForCategoryAndActionAndActionYear = itemGroups.getItemsForCategoryAndActionAndActionYear;
  getRecommendedItemsForCategory = itemGroups.getRecommendedItemsForCategory;
  getRecommendedItemsCountForCategory = itemGroups.getRecommendedItemsCountForCategory;
  getMyStuffItemsForCategory = itemGroups.getMyStuffItemsForCategory;
  getSaveCountsByCategory = itemGroups.getSaveCountsByCategory;

  // Markers for new lists and items in My Stuff.
  get seenBookMasterListsFromImport() {
    return itemPips.seenBookMasterListsFromImport;
  }
  get seenMasterListsFromToday() {
    return itemPips.seenMasterListsFromToday;
  }
  get pipMasterListsFromToday() {
    return itemPips.pipMasterListsFromToday;
  }
  get pipItemsFromToday() {
    return itemPips.pipItemsFromToday;
  }
  get seenItemsFromToday() {
    return itemPips.seenItemsFromToday;
  }
  markImportedMasterLists = itemPips.markImportedMasterLists;
  clearImportPipForMasterList = itemPips.clearImportPipForMasterList;
  canShowImportPipForMasterLists = itemPips.canShowImportPipForMasterLists;
  markTodayMasterLists = itemPips.markTodayMasterLists;
  noteItemsFromToday = itemPips.noteItemsFromToday;
  isNewFromToday = itemPips.isNewFromToday;
  shouldShowTodayPipForMasterLists = itemPips.shouldShowTodayPipForMasterLists;
  canShowTodayPipForMasterLists = itemPips.canShowTodayPipForMasterLists;
  clearTodayPipForMasterList = itemPips.clearTodayPipForMasterList;
  clearTodayPipFromItem = itemPips.clearTodayPipFromItem;
  addInitialMyStuffPipForUserInteraction = addInitialMyStuffPipForUserInteraction;
}
