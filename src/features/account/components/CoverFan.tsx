import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ShadowStyles } from '@/ui/theme/fixedStyles';
import { DefaultColors } from '@/ui/theme/palettes';

const { ASK_GRADIENTS, DISCOVER_LIST_GRADIENTS } = DefaultColors;

const COVERS = [
  { picture: 'BooksCategoryIcon', colors: DISCOVER_LIST_GRADIENTS.Books, turn: '-14deg', x: -74, y: 14, shift: -24 },
  { picture: 'PodcastsCategoryIcon', colors: ASK_GRADIENTS[3], turn: '14deg', x: 74, y: 14, shift: 24 },
  { picture: 'MoviesCategoryIcon', colors: DISCOVER_LIST_GRADIENTS.Screenplay, turn: '0deg', x: 0, y: 0, shift: 0 },
] as const;

const HEIGHT = 220;

/** Three covers held like cards: a book, a podcast, and a film on top. */
export function CoverFan() {
  // A short window has room for a smaller hand only.
  const scale = useWindowDimensions().height < 700 ? 0.65 : 1;
  return (
    <View aria-hidden style={[styles.fan, { height: HEIGHT * scale, transform: [{ scale }] }]}>
      {COVERS.map(({ picture, colors, turn, x, y, shift }) => (
        <View
          key={picture}
          style={[styles.cover, { transform: [{ translateX: x }, { translateY: y }, { rotate: turn }] }]}
        >
          <Gradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.face}>
            <Image
              source={ZephrinImages[picture]}
              style={[styles.picture, { transform: [{ translateX: shift }] }]}
              tintColor="white"
              resizeMode="contain"
            />
          </Gradient>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  fan: { width: 280, alignItems: 'center', justifyContent: 'center', marginBottom: 32 },
  cover: { position: 'absolute', width: 124, height: 180, borderRadius: 16, ...ShadowStyles.groupShareCard },
  face: { flex: 1, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 56, height: 56 },
});
