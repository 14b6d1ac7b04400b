import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { Constants } from '@/core/Constants';
import { ItemStateColors, ItemStates } from '@/core/ItemStates';
import { nameOf } from '@/core/nameOf';
import { usePressGuard } from '@/core/pressGuard';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { itemRecords } from '@/records/items/records';
import { itemStates } from '@/records/items/states';
import { AddToListFilledIcon, AddToListIcon } from '@/ui/icons/ListMarks';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

/**
 * Saves an item with one tap. On a long press, or if the user already has the item, opens a menu of lists to add it to.
 */
export const SearchCardAction = observer(function SearchCardAction({ item, origin }: { item: Item; origin?: string }) {
  const { itemStore } = useStores();
  const { Colors } = useTheme().Theme;
  const isOwn = itemStates.hasActedOnItem(item);
  const state = itemStates.getItemState(item) ?? '';
  const openLists = () => push('AddToListModal', { item: itemRecords.getItem(item) ?? item, origin });
  const press = usePressGuard(() => {
    if (isOwn) return openLists();
    itemStore.bookmark(item);
    const [listName] = ItemStates.ItemStateOptions[item.categories?.[0] ?? ''] ?? [];
    RatingTracking.itemAddToList({ item, listName, origin });
  }, 200);
  return (
    <TouchableButton
      aria-label={isOwn ? `${state}: ${nameOf(item)}` : `Save ${nameOf(item)}`}
      aria-pressed={isOwn}
      activeOpacity={Constants.ITEM_ACTION_OPACITY}
      style={styles.touch}
      onPress={() => press()}
      onLongPress={openLists}
    >
      {isOwn ? (
        <AddToListFilledIcon size={29} fill={ItemStateColors(Colors)[state]} />
      ) : (
        <AddToListIcon size={29} fill={Colors.BLACK_20} />
      )}
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  touch: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center' },
});
