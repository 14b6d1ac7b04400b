import { CategoryHelper } from '@/core/CategoryHelper';
import { ItemStates } from '@/core/ItemStates';
import type { Item } from '@/core/types';
import { isActedOn } from './ItemTable';
import { itemRecords } from './records';

export const itemStates = {
  hasActedOnItem: (item?: Item | null) => isActedOn(itemRecords.getItem(item)),
  /** Same as `hasActedOnItem`, for a record that is already the user's own. */
  hasActedOnItemDirect: isActedOn,
  hasRecommendedItem: (item?: Item | null) => !!itemRecords.getItem(item)?.recommended,

  /** Whether the item is in the category. Pass "Screenplay" for movies and shows. */
  isItemFromCategory: (item: Item, category: string) => CategoryHelper.format(item.categories) === category,

  /**
   * Returns the label for the item's state, such as "Now Watching". If the item has no state yet, returns the label for
   * saving it, such as "Want to Watch".
   */
  getItemState(item: Item): string | undefined {
    const category = item.categories?.[0] || 'Misc';
    if (category === 'Misc') return 'Add to Custom List';
    const [saved, started, done] = ItemStates.ItemStateOptions[category] ?? [];
    const own = itemRecords.getItem(item);
    return (own?.doneIt && done) || (own?.inProgress && started) || saved;
  },
};
