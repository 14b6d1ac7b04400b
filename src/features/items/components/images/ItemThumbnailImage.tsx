import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Item } from '@/core/types';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from './ItemDisplayImage';

interface Props {
  item: Item;
  blurRadius?: number;
  style?: StyleProp<ViewStyle>;
}

const GENERIC = ['Misc', 'Other', 'Web Link'];

/** A poster in a box of any shape, over a blurred copy that fills the rest. */
export function ItemThumbnailImage({ item, blurRadius = 5, style }: Props) {
  const { Colors } = useTheme().Theme;
  const { image } = item;
  const category = (Array.isArray(item.categories) ? item.categories[0] : item.categories) ?? '';
  const isGeneric = GENERIC.includes(category);
  const isPlain = !image || isGeneric || category === 'Products' || image.endsWith('.gif');
  const ground = category === 'Products' ? Colors.WHITE : image ? Colors.BLACK_30 : undefined;

  return (
    <View style={[styles.box, isPlain && { backgroundColor: ground }, style]}>
      {isPlain ? null : (
        <Image source={{ uri: image }} alt="" blurRadius={blurRadius} resizeMode="cover" style={styles.ground} />
      )}
      <ItemDisplayImage item={item} hideEars style={{ resizeMode: isGeneric ? 'cover' : 'contain' }} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', height: '100%', overflow: 'hidden' },
  ground: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
