import { identity } from '@/core/items/identity';
import type { Item, List } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';

/** Puts an item into one of the user's lists. Tells whether that has changed anything. */
export function fileItem(item: Item, list: List) {
  const { itemStore, listStore } = globalRootStore;
  const isThere =
    !!list.isSystemList ||
    // What users made themselves has no such id.
    (!!item.thirdPartyId && !!list.items?.some((other) => String(other.thirdPartyId) === String(item.thirdPartyId)));
  if (isThere && itemStore.hasItem(item)) return Promise.resolve(false);
  return new Promise<boolean>((resolve) => {
    const done = (error: unknown, own?: Item | null) => resolve(!error && !!own);
    // The list has it, the user's own items don't yet.
    if (isThere) itemStore.addItemForUserIfNeeded(identity.cleanItem(item), done);
    else listStore.addItemToList(item, list, done);
  });
}
