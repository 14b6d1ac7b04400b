import { observer } from 'mobx-react-lite';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { SelectionItem } from '@/features/items/components/picks/SelectionItem';
import { choices } from '../choices';

const scaling: Record<string, number> = Constants.ITEM_IMAGE_SCALING;
const DEFAULT_SCALING = 1.5;

interface Props {
  item: Item;
  onPress: (item: Item) => void;
}

/** A separate observer, so that selecting a title re-renders only its tile. */
export const PickTile = observer(function PickTile({ item, onPress }: Props) {
  return (
    <SelectionItem
      item={item}
      isSelected={choices.isItemSelected(item)}
      overlayType="recommend"
      style={{ width: '100%', aspectRatio: 1 / (scaling[item.categories?.[0] ?? ''] ?? DEFAULT_SCALING) }}
      onPress={onPress}
    />
  );
});
