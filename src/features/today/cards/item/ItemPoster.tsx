import { Image, StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useFailedPicture } from '@/ui/kit/useFailedPicture';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';

interface Props {
  item: Item;
  width: number;
  onPress(): void;
}

const STAND_INS: Record<string, keyof typeof ZephrinImages> = {
  Books: 'categoryBooksTransparent',
  Podcasts: 'categoryPodcastsTransparent',
  Shows: 'categoryShowsTransparent',
};

export function ItemPoster({ item, width, onPress }: Props) {
  const { image } = item;
  const { failed, setFailed } = useFailedPicture();
  const category = item.categories?.[0] ?? '';
  const size = { width, height: width * (Constants.ITEM_IMAGE_SCALING[category] ?? 1) };
  return (
    <TouchableButton
      aria-label={`${nameOf(item)}, open details`}
      activeOpacity={0.8}
      style={styles.frame}
      onPress={onPress}
    >
      {image && failed !== image ? (
        <ZephrinImage
          source={{ uri: image }}
          resizeMode="cover"
          style={[size, styles.corners]}
          onError={() => setFailed(image)}
        />
      ) : (
        <View style={[size, styles.corners, styles.empty]}>
          <Image
            source={ZephrinImages[STAND_INS[category] ?? 'categoryMoviesTransparent']}
            alt=""
            resizeMode="contain"
            style={styles.standIn}
          />
        </View>
      )}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignSelf: 'flex-start',
    borderRadius: 8,
    boxShadow: [
      { offsetX: 0, offsetY: 2, blurRadius: 4, color: 'rgba(0, 0, 0, 0.35)' },
      { offsetX: 0, offsetY: 18, blurRadius: 36, color: 'rgba(0, 0, 0, 0.45)' },
    ],
  },
  corners: { borderRadius: 8, overflow: 'hidden' },
  empty: { backgroundColor: DefaultColors.EEEEEE, alignItems: 'center', justifyContent: 'center' },
  standIn: { width: '70%', height: '70%' },
});
