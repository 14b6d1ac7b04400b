import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import type { ShownItem } from '@/core/ShownItem';
import { itemGroups } from '@/records/items/groups';

/** Passes some of the user's own items to `children`: first one from each category, then up to two more from each. */
export const OwnItems = observer(function OwnItems({ children }: { children: (items: ShownItem[]) => ReactNode }) {
  const lists = ['Screenplay', 'Books', 'Podcasts'].map(itemGroups.getMyStuffItemsForCategory);
  const firsts = lists.flatMap((list) => list.slice(0, 1));
  const items = [...firsts, ...lists.flatMap((list) => list.slice(1, 3))];
  return firsts.length === 3 ? children(items) : <Text>Sign in as somebody with films, books and podcasts.</Text>;
});
