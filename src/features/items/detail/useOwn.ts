import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';

/** The user's own record of a title; without one, what others did with it is left out. For an `observer`. */
export const useOwn = (item: Item) => {
  const { itemStore } = useStores();
  return itemStore.getItem(item) ?? identity.newToUser(item);
};
