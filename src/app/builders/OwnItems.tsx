import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import type { ShownItem } from '@/core/ShownItem';
import { itemGroups } from '@/records/items/groups';

/** Passes the user's own items to `children`, starting with a movie, a book and a podcast. */
export const OwnItems = observer(function OwnItems({ children }: { children: (items: ShownItem[]) => ReactNode }) {
  const lists = ['Screenplay', 'Books', 'Podcasts'].map(itemGroups.getMyStuffItemsForCategory);
  const firsts = lists.flatMap((list) => list.slice(0, 1));
  const items = [...firsts, ...lists.flatMap((list) => list.slice(1, 3))];
  return firsts.length === 3 ? children(items) : <Text>Sign in as somebody with films, books and podcasts.</Text>;
});
