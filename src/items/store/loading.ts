import { UserService } from '@/api/UserService';
import { ItemCacheHelper } from '@/app/cache/ItemCacheHelper';
import { EVENTS } from '@/core/constants/appEvents';
import { SERVER_ERRORS } from '@/core/constants/errors';
import { KINDS } from '@/core/constants/kinds';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { running } from '@/core/process';
import { session } from '@/core/session';
import type { ServerError } from '@/core/types';
import { itemRecords } from './records';

let current: { epoch: number; done: Promise<void> } | null = null;

/** Says once per session that the user's first items are there. */
function informItemLoadIfNeeded() {
  if (running.initialItemsReceived) return;
  running.initialItemsReceived = true;
  EventEmitterManager.emit(null, EVENTS.INITIAL_ITEMS_RECEIVED);
}

function reportFailure(error: unknown) {
  const { code } = error as ServerError;
  if (code === SERVER_ERRORS.USER_SUSPENDED) {
    EventEmitterManager.emit(null, EVENTS.SHOW_USER_SUSPENDED_MODAL, {});
  } else if (code !== SERVER_ERRORS.GATEKEEPER_DENIED_REQUEST && code !== KINDS.IGNORE_RESULT) {
    const message = 'There was an error with your request. Please try again.';
    KVLogger.errorAlert('Oops!', message, () => void loading.initialize());
  }
}

/** Fetches every item of the user. What comes after a change of session is dropped. */
async function fetchAllUserItems() {
  const sameSession = session.watch();
  try {
    const items = await UserService.fetchCurrentUserItems(ItemCacheHelper.getItemFieldsToFetch());
    if (!sameSession()) return;
    itemRecords.populateItemMap(items);
    itemRecords.markLoaded({ initial: true });
    // The file's writer strips the records that it is given.
    await ItemCacheHelper.updateItemCacheWithItems(items.map((item) => ({ ...item })));
    if (!sameSession()) return;
    ItemCacheHelper.markFetchedItemFields();
    informItemLoadIfNeeded();
  } catch (error) {
    if (sameSession()) reportFailure(error);
  }
}

export const loading = {
  fetchAllUserItems,

  /** Loads the user's items; calls that come while a load runs share it. */
  initialize(): Promise<void> {
    if (itemRecords.initialItemsLoaded) {
      informItemLoadIfNeeded();
      return Promise.resolve();
    }
    if (current?.epoch === session.epoch) return current.done;
    const load = { epoch: session.epoch, done: fetchAllUserItems() };
    current = load;
    return load.done.finally(() => {
      if (current === load) current = null;
    });
  },
};
