import { navigate, push } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { titleOf } from '../listRail/isTaken';
import { traitsOf, type Collection } from './collection';

const TITLES: Record<string, string> = {
  discoverPersonalizedList: 'You May Also Like',
  mostSavedListCard: 'Most Saved',
};

/** The card holds some of the list's items; the page loads them all. */
const pageOf = (list: Collection, origin: string) => {
  const _id = list._id ?? list.id ?? '';
  return { list: { ...list, _id }, listId: _id, itemsPopulated: false, origin };
};

export const pushList = (list: Collection, origin: string) => push('ListDetail', pageOf(list, origin));

/** Opens what a card stands for. A paid list has a page; others open in a tray over their card. */
export function openCollection(list: Collection, origin: string) {
  if (list.sponsored) return pushList(list, origin);
  if (!traitsOf(list).isGenerated) return navigate('ListDetailTray', pageOf(list, origin));
  navigate('BundledItemsTray', {
    items: list.items,
    origin,
    category: list.category,
    renderBasicItem: true,
    title: TITLES[list.reasonType ?? ''] ?? titleOf(list),
    isEmbedded: true,
  });
}

/** Opens all items on a page of their own. */
export function openAllItems(list: Collection, origin: string) {
  const { isSpark, isGenerated } = traitsOf(list);
  screens.openListDetail(isSpark || isGenerated ? { items: list.items, origin } : pageOf(list, origin));
}
