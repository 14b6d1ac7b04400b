import { useState } from 'react';
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Item } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: Item;
  /** Gives the box that the picture fills. */
  style?: StyleProp<ViewStyle>;
}

const STAND_INS: Record<string, keyof typeof ZephrinImages> = {
  Books: 'categoryBooksTransparent',
  Podcasts: 'categoryPodcastsTransparent',
  Shows: 'categoryShowsTransparent',
};

/** An item's picture, or that of its category when it has none. */
export function ItemDisplayImage({ item, style }: Props) {
  const { Colors } = useTheme().Theme;
  const [failed, setFailed] = useState<string>();
  const { image } = item;
  return (
    <View style={[styles.box, { backgroundColor: Colors.BLACK_08 }, style]}>
      {image && failed !== image ? (
        <ZephrinImage
          source={{ uri: image }}
          alt=""
          resizeMode="cover"
          style={styles.fill}
          onError={() => setFailed(image)}
        />
      ) : (
        <Image
          source={ZephrinImages[STAND_INS[item.categories?.[0] ?? ''] ?? 'categoryMoviesTransparent']}
          alt=""
          resizeMode="contain"
          style={styles.standIn}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  fill: { width: '100%', height: '100%' },
  standIn: { width: '70%', height: '70%' },
});
