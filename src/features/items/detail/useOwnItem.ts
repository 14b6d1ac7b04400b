import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';

/** Returns the user's record of a title or, if there is none, a copy without anybody's marks. For an `observer`. */
export const useOwnItem = (item: Item) => {
  const { itemStore } = useStores();
  return itemStore.getItem(item) ?? identity.newToUser(item);
};
