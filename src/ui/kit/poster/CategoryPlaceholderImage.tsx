import { Image, StyleSheet, View, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  category?: string;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  blurRadius?: number;
}

const PICTURES: Record<string, keyof typeof ZephrinImages> = {
  Books: 'categoryBooksTransparent',
  Movies: 'categoryMoviesTransparent',
  Screenplay: 'categoryMoviesTransparent',
  'TV & Movies': 'categoryMoviesTransparent',
  Shows: 'categoryShowsTransparent',
  'TV Shows': 'categoryShowsTransparent',
  Restaurants: 'categoryRestaurantsTransparent',
  Places: 'categoryPlacesTransparent',
  Podcasts: 'categoryPodcastsTransparent',
};

export function CategoryPlaceholderImage({ category = '', style, imageStyle, blurRadius = 0 }: Props) {
  const { Colors } = useTheme().Theme;
  return (
    <View style={[styles.box, { backgroundColor: Colors.EEEEEE }, style]}>
      <Image
        source={ZephrinImages[PICTURES[category] ?? 'categoryOtherTransparent']}
        alt=""
        resizeMode="contain"
        blurRadius={blurRadius}
        style={[styles.picture, imageStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
});
