import { CategoryHelper } from '@/core/CategoryHelper';
import { ItemStates } from '@/core/ItemStates';
import type { Item } from '@/core/types';
import { isActedOn } from './ItemTable';
import { itemRecords } from './records';

/** How the user stands to an item. */
export const states = {
  hasActedOnItem: (item?: Item | null) => isActedOn(itemRecords.getItem(item)),
  /** The same for the record as given. */
  hasActedOnItemDirect: isActedOn,
  hasRecommendedItem: (item?: Item | null) => !!itemRecords.getItem(item)?.recommended,

  /** Films and shows are of the category "Screenplay". */
  isItemFromCategory: (item: Item, category: string) => CategoryHelper.format(item.categories) === category,

  /** What the item's state is called; an item without one gets the name of the first. Some categories have none. */
  getItemState(item: Item): string | undefined {
    const category = item.categories?.[0] || 'Misc';
    if (category === 'Misc') return 'Add to Custom List';
    const [saved, started, done] = ItemStates.ItemStateOptions[category] ?? [];
    const own = itemRecords.getItem(item);
    return (own?.doneIt && done) || (own?.inProgress && started) || saved;
  },
};
