import { observer } from 'mobx-react-lite';
import { Image, type StyleProp, type ViewStyle } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { itemStates } from '@/records/items/states';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item?: Item;
  origin?: string;
  extraTrackingProps?: object;
  /** Displays only a heart, instead of a wide button with a heart and the text "Like". */
  simple?: boolean;
  style?: StyleProp<ViewStyle>;
}

export const ItemLikeButton = observer(function ItemLikeButton({ item, simple = false, style, ...props }: Props) {
  const { itemStore } = useStores();
  const { Colors } = useTheme().Theme;
  if (!item) return null;
  const isLiked = itemStates.hasRecommendedItem(item);
  const report = { item, origin: props.origin ?? '', extraProps: props.extraTrackingProps };
  const press = () =>
    isLiked
      ? itemStore.unlikeItem(item, () => itemEvents.unrecommendedItem(report))
      : itemStore.likeItem(item, () => itemEvents.recommendedItem(report));

  const [on, off] = simple
    ? [ZephrinImages.ItemLikeIconActive, ZephrinImages.ItemLikeIcon]
    : [ZephrinImages.ItemLikeIconLargeActive, ZephrinImages.ItemLikeIconLarge];
  return (
    <TouchableButton
      aria-label={isLiked ? 'Liked' : 'Like'}
      aria-pressed={isLiked}
      style={[touchArea(8), style]}
      onPress={press}
    >
      <Image
        source={isLiked ? on : off}
        alt=""
        resizeMode="contain"
        tintColor={simple && !isLiked ? Colors.BLACK : undefined}
        style={simple ? { width: 38, height: 38 } : { width: 94, height: 44 }}
      />
    </TouchableButton>
  );
});
