import { useFocusEffect } from '@react-navigation/native';
import { untracked } from 'mobx';
import { useCallback, useState } from 'react';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import type { ItemStore } from '@/features/items/ItemStore';
import { useStores } from '@/features/stores/StoreContext';

const SECTIONS = [
  ['bookmarked', 'Saved'],
  ['inProgress', 'In progress'],
  ['doneIt', 'Finished'],
] as const;
const CATEGORIES = ['Screenplay', 'Books', 'Podcasts', 'Restaurants', 'Places', 'Products', 'Misc'];

export interface Section {
  key: string;
  title: string;
  data: Item[];
}

/** Each state's items, those that changed last first. Untracked: the page need not hear of every item's fields. */
const sectionsOf = (store: ItemStore): Section[] =>
  untracked(() =>
    SECTIONS.map(([key, title]) => {
      const items = CATEGORIES.flatMap((category) => store.getItemsForCategoryAndAction(category, key));
      return { key, title, data: order.sortItemsByLastUpdate(items) };
    }).filter(({ data }) => data.length > 0),
  );

const countOf = (store: ItemStore) =>
  SECTIONS.reduce(
    (sum, [key]) =>
      CATEGORIES.reduce((part, category) => part + store.getItemsForCategoryAndAction(category, key).length, sum),
    0,
  );

/**
 * The user's items by state. One that moves on, or is taken out, stays in its place, where that can be undone, until
 * something new comes in or the user leaves the page. Its callers must observe.
 */
export function useMyStuff() {
  const { itemStore } = useStores();
  const count = countOf(itemStore);
  const [shown, setShown] = useState(() => ({ count, sections: sectionsOf(itemStore) }));
  if (count !== shown.count) {
    setShown({ count, sections: count > shown.count ? sectionsOf(itemStore) : shown.sections });
  }
  useFocusEffect(
    useCallback(() => () => setShown({ count: countOf(itemStore), sections: sectionsOf(itemStore) }), [itemStore]),
  );
  return shown.sections;
}
