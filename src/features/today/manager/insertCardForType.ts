import { ItemService } from '@/api/ItemService';
import { track } from '@/core/analytics';
import type { ShownCard } from '@/core/cardTypes';
import { nameOf } from '@/core/nameOf';
import { itemStates } from '@/records/items/states';

interface Options {
  category?: string;
  /** The cards of the tab. */
  data: ShownCard[];
  /** The liked card, after which the new card is inserted. */
  dataForCard: ShownCard;
  /** Position of the liked card in `data`. */
  index: number;
  tab: string;
}

async function similarItemsCard({ dataForCard: liked, index, tab }: Options): Promise<ShownCard | null> {
  const categories = [liked.categories ?? []].flat();
  const category = categories[0] ?? 'Unknown';
  const similar = await ItemService.getInternalSimilarItemsWithPromise(category, liked.thirdPartyId ?? '');
  const items = similar.filter((item) => !itemStates.hasActedOnItem(item));
  if (!items.length) return null;
  return {
    type: 'dynamicCard',
    tab,
    category,
    categories,
    _id: `dynamicCard-${liked.thirdPartyId}`,
    index: index + 1,
    items,
    data: liked,
    reasonText: `Based on ${nameOf(liked)}, you may also like`,
  };
}

/** Returns the cards. If there are similar items, a card with them follows the liked one. Never rejects. */
export async function insertCardForType(type: string, options: Options): Promise<ShownCard[]> {
  const { category, data, dataForCard, index } = options;
  const cards = [...data];
  try {
    const isThere = data.some(({ _id }) => _id === `dynamicCard-${dataForCard.thirdPartyId}`);
    const card = type === 'dynamicCard' && !isThere ? await similarItemsCard(options) : null;
    if (card) cards.splice(index + 1, 0, card);
    track('Loaded Similar Items', { category });
    track('Dynamic List Generated', { item: dataForCard, category });
  } catch {
    // If the similar items can't be loaded, return the original cards.
  }
  return cards;
}
