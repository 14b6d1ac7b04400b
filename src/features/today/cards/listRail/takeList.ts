import { listEvents } from '@/analytics/events/lists';
import { ItemStates } from '@/core/ItemStates';
import type { List } from '@/core/types';
import { showCreateError } from '@/features/lists/showCreateError';
import { globalRootStore } from '@/features/stores/RootStore';
import { createScreenCheck, navigate } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { itemStates } from '@/records/items/states';
import { lists as records } from '@/records/tables';
import { session } from '@/session/session';
import { categoryOf, withoutMarks, type Collection } from '../list/collection';
import { cardIdOf, createdFrom, isTaken, titleOf, type Kind } from './isTaken';

const savedLabel = (category: string) => ItemStates.ItemStateOptions[category]?.[0] ?? '';

const openMyStuff = (list: Collection, origin: string) =>
  navigate('My Stuff', { origin, defaultCategory: categoryOf(list).defaultCategory });

const openList = (list: List, origin: string) => navigate('ListDetail', { list: { ...records.of(list) }, origin });

const TOAST = { type: 'Created List', origin: 'Today' } as const;

const tellSaved = (list: List, origin: string) =>
  overlays.showTodayToast({
    ...TOAST,
    message: 'List saved',
    actionText: 'View List',
    action: () => openList(list, origin),
  });

function saveItems(list: Collection, origin: string) {
  const { itemStore } = globalRootStore;
  const { defaultCategory } = categoryOf(list);
  const items = list.items?.filter((item) => !itemStates.hasActedOnItem(item)) ?? [];
  for (const item of items) itemStore.bookmark(item);
  itemStore.noteItemsFromToday(items);
  itemStore.markTodayMasterLists(
    'bookmarked',
    items.flatMap(({ thirdPartyId }) => thirdPartyId ?? []),
  );
  overlays.showTodayToast({
    ...TOAST,
    message: `${defaultCategory} added`,
    actionText: 'View Items',
    action: () => openMyStuff(list, origin),
    isStillTrue: () => isTaken('saves', list),
  });
}

async function createList(list: Collection, origin: string) {
  const { listStore } = globalRootStore;
  const { category } = categoryOf(list);
  const body = {
    owner: session.userId,
    categories: category === 'Screenplay' ? ['Shows', 'Movies'] : [category],
    title: titleOf(list),
    description: '',
    isPrivate: true,
    autoRecommendItems: false,
    mentions: [],
  };
  const created = await listStore.createListWithItems(body, list.items ?? [], showCreateError);
  if (!created) return;
  listStore.noteCreated(cardIdOf('bundle', list), created._id);
  listStore.markPipTodayList(created);
  listEvents.createdNewList({ list: created, origin, listType: list.reasonType });
  tellSaved(created, origin);
}

function createFromSpark(list: Collection, origin: string) {
  const { listStore } = globalRootStore;
  const isSameScreen = createScreenCheck();
  const callback = (created?: List | null) => {
    if (!created?._id) return;
    listStore.markPipTodayList(created);
    if (created.isPrivate) tellSaved(created, origin);
    else if (isSameScreen()) overlays.open('shareList', { list: created, fromSpark: true, origin });
    listStore.updateSparks(list._id ?? '', created._id);
  };
  const { title, items, description } = list;
  screens.gotoCreateList(categoryOf(list).category, {
    spark: list,
    items,
    title,
    description: withoutMarks(description),
    origin,
    callback,
  });
}

async function follow(list: Collection, origin: string) {
  const { listStore } = globalRootStore;
  const saved = await listStore.toggleSave(list as List, true, origin);
  if (!saved) return;
  listStore.markPipTodayList(list as List);
  tellSaved(list as List, origin);
}

/** What the save button does, by kind of card. */
export const take: Record<Kind, (list: Collection, origin: string) => void | Promise<void>> = {
  spark: createFromSpark,
  saves: saveItems,
  bundle: createList,
  regular: follow,
};

function openCreated(kind: 'spark' | 'bundle', list: Collection, origin: string) {
  const created = createdFrom(kind, list);
  if (created) openList(created, origin);
}

/** What the save button does once the card's list or items are saved, by kind of card. */
export const openTaken: Record<Kind, (list: Collection, origin: string) => void> = {
  spark: (list, origin) => openCreated('spark', list, origin),
  bundle: (list, origin) => openCreated('bundle', list, origin),
  saves(list, origin) {
    const { category, defaultCategory } = categoryOf(list);
    const title = savedLabel(category);
    navigate('SavesItems', { origin, title, category, defaultCategory, itemState: 'bookmarked' });
  },
  regular: (list, origin) => openList(list as List, origin),
};
