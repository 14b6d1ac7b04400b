import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { itemRecords } from '@/records/items/records';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { missingReach } from '@/ui/kit/touchArea';

interface Props {
  item: Item;
  onUpdate?: (item: Item) => void;
  activeColor?: string;
  inactiveColor?: string;
  style?: StyleProp<ViewStyle>;
  size?: number;
}

/** Recommends an item. Withdrawing the recommendation also deletes the user's rating, review and state. */
export const ItemRec = observer(function ItemRec(props: Props) {
  const { item, onUpdate, activeColor, inactiveColor, style, size = 24 } = props;
  const { itemStore } = useStores();
  const own = itemRecords.getItem(item) ?? item;
  const recommended = !!own.recommended;

  const toggle = usePressGuard(() => {
    if (recommended) itemStore.clearItem(own);
    else itemStore.likeItem(own);
    onUpdate?.(itemRecords.getItem(item) ?? own);
  });

  return (
    <View style={[styles.row, style]}>
      <TouchableButton
        aria-label="Recommend"
        aria-pressed={recommended}
        hitSlop={missingReach(size)}
        onPress={() => toggle()}
      >
        <Image
          source={recommended ? ZephrinImages.HeartActiveIcon : ZephrinImages.HeartInactiveIcon}
          alt=""
          tintColor={recommended ? activeColor : inactiveColor}
          style={{ width: size, height: size }}
        />
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
