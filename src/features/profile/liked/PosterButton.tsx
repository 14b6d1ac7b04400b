import { StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { push } from '@/nav/navigationRef';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: Item;
  /** Determines the aspect ratio of the poster. */
  category: string;
  hideEars?: boolean;
  showUserRating?: boolean;
  isOthers?: boolean;
}

export const POSTER_GAP = 11;

export function PosterButton({ item, category, ...picture }: Props) {
  const { Colors } = useTheme().Theme;
  return (
    <TouchableButton
      aria-label={`${nameOf(item)}, open details`}
      style={[
        styles.frame,
        { aspectRatio: 1 / (Constants.ITEM_IMAGE_SCALING[category] ?? 1) },
        { borderColor: Colors.BLACK_15, backgroundColor: Colors.BLACK_08 },
      ]}
      onPress={() => push('ItemDetail', { item })}
    >
      <ItemDisplayImage item={item} showTitleOnPlaceholder {...picture} />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  frame: { width: '100%', borderWidth: StyleSheet.hairlineWidth, borderRadius: 8, overflow: 'hidden' },
});
