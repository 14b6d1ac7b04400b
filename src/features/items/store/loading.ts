import { ownThings } from '@/api/users/ownThings';
import { EVENTS } from '@/core/constants/appEvents';
import { SERVER_ERRORS } from '@/core/constants/errors';
import { KINDS } from '@/core/constants/kinds';
import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { inFrames, whenIdle } from '@/core/frames';
import { KVLogger } from '@/core/KVLogger';
import { codeOf } from '@/core/messageOf';
import type { Item, ServerError } from '@/core/types';
import { startPicture } from '@/platform/startPicture';
import { ItemCacheHelper } from '@/records/items/ItemCacheHelper';
import { recentChanges } from '@/records/items/recentChanges';
import { itemRecords } from '@/records/items/records';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';

const ITEMS_PER_STEP = 50;
/** How long to work between frames while the screen shows only a loader and waits for all items. */
const AWAITED_SHARE_MS = 24;

/** Makes concurrent calls share one run of `work`, unless the session has changed. */
function shared<T = void>(work: (isSameSession: () => boolean) => Promise<T>) {
  let current: { epoch: number; done: Promise<T> } | null = null;
  return () => {
    if (current?.epoch === session.epoch) return current.done;
    const load = { epoch: session.epoch, done: work(session.createCheck()) };
    current = load;
    return load.done.finally(() => {
      if (current === load) current = null;
    });
  };
}

/** Processes items in batches so that the screen can render in between. Stops if the session ends. */
async function inSteps(items: Item[], isSameSession: () => boolean, take: (step: Item[]) => void) {
  const pause = inFrames();
  for (let at = 0; at < items.length && isSameSession(); at += ITEMS_PER_STEP) {
    await pause();
    if (isSameSession()) take(items.slice(at, at + ITEMS_PER_STEP));
  }
}

/** Returns the date of the newest change among the items. The next fetch starts from there. */
const newestChange = (items: Item[]) =>
  items.reduce((newest, { lastUpdateDate = '' }) => (lastUpdateDate > newest ? lastUpdateDate : newest), '');

/** The session of the last fetch, and the date of the newest change that it returned. */
let fetched = { epoch: -1, upTo: '' };

/** Stores fetched items on the device. Once all are stored, later fetches request only changes. */
async function keep(items: Item[], isSameSession: () => boolean, forgetRecent: () => void) {
  const upTo = newestChange(items);
  fetched = { epoch: session.epoch, upTo };
  const isKept = await ItemCacheHelper.updateItemCacheWithItems(items, upTo);
  // If storing failed, don't continue: marking the items as stored would prevent the app from fetching them again.
  if (!isKept || !isSameSession()) return;
  ItemCacheHelper.markFetchedItemFields();
  CacheManager.setItem(STORAGE_KEYS.FULL_ITEMS_LOAD_FLAG, true);
  forgetRecent();
}

/** Emits an event, once per session, when the user's first items are available. */
function informItemLoadIfNeeded() {
  if (processState.initialItemsReceived) return;
  processState.initialItemsReceived = true;
  EventEmitterManager.emit(null, EVENTS.INITIAL_ITEMS_RECEIVED);
}

function reportFailure(error: unknown) {
  const code = codeOf(error) ?? (error as ServerError | undefined)?.code;
  if (code === SERVER_ERRORS.USER_SUSPENDED) {
    EventEmitterManager.emit(null, EVENTS.SHOW_USER_SUSPENDED_MODAL, {});
  } else if (code !== SERVER_ERRORS.GATEKEEPER_DENIED_REQUEST && code !== KINDS.IGNORE_RESULT) {
    const message = 'There was an error with your request. Please try again.';
    KVLogger.errorAlert('Oops!', message, () => void fetchAllUserItems());
  }
}

const fetchAllUserItems = shared(async (isSameSession) => {
  const forgetRecent = recentChanges.snapshot();
  try {
    const items = await ownThings.fetchCurrentUserItems(ItemCacheHelper.getItemFieldsToFetch());
    itemRecords.populateItemMap(items);
    itemRecords.markLoaded({ initial: true });
    // Notify listeners first, because none of them needs the stored copy.
    informItemLoadIfNeeded();
    await keep(items, isSameSession, forgetRecent);
  } catch (error) {
    reportFailure(error);
  }
});

/** Whether something is waiting for all items to load. */
let isAwaited = false;

/** Loads the stored items in steps after the splash screen. Waits for idle time unless `isAwaited` is set. */
const lazilyLoadAllItemsFromCache = shared(async (isSameSession) => {
  const hadFile = ItemCacheHelper.hasLoaded();
  const [whenFree, soon] = [inFrames(undefined, whenIdle), inFrames(AWAITED_SHARE_MS)];
  const pause = () => (isAwaited ? soon() : whenFree());
  await startPicture.hasLeft;
  await pause();
  for (const step of ItemCacheHelper.unpackInSteps()) {
    if (!isSameSession()) return;
    itemRecords.addCachedItems(step);
    await pause();
  }
  if (!isSameSession()) return;
  // Part of the file was corrupt, so some items are missing.
  if (hadFile && !ItemCacheHelper.hasLoaded()) return fetchAllUserItems();
  itemRecords.markLoaded({ all: true });
});

/** Loads all items as fast as possible, from the device if it has them. */
async function loadAll() {
  isAwaited = true;
  const isHere = itemRecords.initialItemsLoaded || ItemCacheHelper.hasLoaded();
  await (isHere ? lazilyLoadAllItemsFromCache() : fetchAllUserItems());
  isAwaited = false;
}

/** Fetches the changes since the last fetch. Resolves to true on success. On failure, the stored items stay in use. */
const fetchSessionItems = shared(async (isSameSession) => {
  const inMemory = fetched.epoch === session.epoch && fetched.upTo;
  const after = inMemory || (await ItemCacheHelper.getLastItemCacheDate());
  if (!isSameSession()) return false;
  const forgetRecent = recentChanges.snapshot();
  const fields = ItemCacheHelper.getItemFieldsToFetch();
  const items = await ownThings.fetchCurrentUserItems(fields, after).catch(() => null);
  if (items?.length) {
    if (!itemRecords.allItemsLoaded) await lazilyLoadAllItemsFromCache();
    await inSteps(items, isSameSession, (step) => itemRecords.refreshItems(step));
    // The server always returns the newest known item again. Don't write the file if nothing else has changed.
    if (isSameSession() && itemRecords.allItemsLoaded && newestChange(items) !== after)
      await keep(items, isSameSession, forgetRecent);
  }
  if (isSameSession()) informItemLoadIfNeeded();
  return !!items;
});

/** Loads the user's items into the store. Ignores responses that arrive after the session has changed. */
export const loading = {
  informItemLoadIfNeeded,
  fetchAllUserItems,
  fetchSessionItems,
  lazilyLoadAllItemsFromCache,
  loadAll,

  /** Displays the stored items and fetches only changes. If the device has no usable copy, fetches everything. */
  initialize: shared(async (isSameSession) => {
    if (itemRecords.initialItemsLoaded) return informItemLoadIfNeeded();
    const isUsable = ItemCacheHelper.hasLoaded() && !(await ItemCacheHelper.hasItemFieldsChanged());
    if (!isSameSession()) return;
    if (!isUsable) return void fetchAllUserItems();
    const recent = await recentChanges.read();
    if (!isSameSession()) return;
    itemRecords.addCachedItems(recent);
    itemRecords.lookUpWith(ItemCacheHelper.getCachedItem);
    itemRecords.markLoaded({ initial: true });
    informItemLoadIfNeeded();
    void lazilyLoadAllItemsFromCache();
    await fetchSessionItems();
  }),

  /** Fetches changes that weren't made on this device, such as items from a book import. */
  async resetAndFetchUserItems() {
    const isSameSession = session.createCheck();
    itemRecords.markLoaded({ initial: false });
    await fetchSessionItems();
    if (isSameSession()) itemRecords.markLoaded({ initial: true });
  },
};
