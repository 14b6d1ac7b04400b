import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import type { ShownAsk } from './shownAsk';

const POSITIONS = [0, 1, 2];

interface Props {
  shown: Pick<ShownAsk, 'top' | 'categories'>;
  style?: StyleProp<ViewStyle>;
}

export const TopPosters = ({ shown, style }: Props) => (
  <View style={[styles.row, style]}>
    {POSITIONS.map((at) => {
      const item = shown.top[at]?.itemInfo;
      const height = Constants.ITEM_IMAGE_SCALING[item?.categories?.[0] ?? shown.categories[0] ?? ''] ?? 1;
      return (
        <View key={at} style={[styles.poster, { aspectRatio: 1 / height }]}>
          {item ? (
            <ErrorBoundary of={item} fallback={null}>
              <ItemDisplayImage
                item={item}
                hideEars
                style={[styles.picture, styles.corners]}
                placeholderStyle={styles.corners}
              />
            </ErrorBoundary>
          ) : null}
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, overflow: 'hidden' },
  poster: { flex: 1 },
  corners: { borderTopLeftRadius: 10, borderTopRightRadius: 10, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
});
