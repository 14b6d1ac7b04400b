import { observer } from 'mobx-react-lite';
import type { Item } from '@/core/types';
import { SelectionItem } from '@/features/items/components/picks/SelectionItem';
import { useStores } from '@/features/stores/StoreContext';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: Item;
  size: { width: number; height: number };
  onPress: (item: Item) => void;
  onLoad: () => void;
}

/** Shows whether its item is saved: a save that the service refuses drops out again. */
export const SaveTile = observer(function SaveTile({ item, size, onPress, onLoad }: Props) {
  const { itemStore } = useStores();
  const { Colors } = useTheme().Theme;
  return (
    <SelectionItem
      item={item}
      isSelected={!!itemStore.getItem(item)?.bookmarked}
      overlayType="save"
      overlayColor={Colors.PERSIMMON}
      style={size}
      onPress={onPress}
      onLoad={onLoad}
    />
  );
});
