import { StyleSheet, View } from 'react-native';
import type { Club } from '@/core/types';
import { Gradient } from '@/platform/Gradient';
import { CssLinearGradient } from '@/ui/kit/CssLinearGradient';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { wholePicture } from '@/ui/theme/wholePicture';

interface Props {
  club: Club;
  /** The colour that the user has come by, or several that run into each other. */
  colour?: unknown;
}

const { CLUB_GRADIENTS, STREAMING_GROUP_COLORS } = DefaultColors;
const byName = <T,>(table: Record<string, T>, name?: string | null) => (name ? table[name] : undefined);

/** The service's colours come first; a private group keeps its own whichever way the user has come. */
function coloursOf({ streamingService, defaultGradientColor: own, isPrivate }: Club, given?: unknown) {
  const one = (isPrivate ? (own ?? given) : (given ?? own)) ?? DefaultColors.BLACK;
  return byName<readonly string[]>(STREAMING_GROUP_COLORS, streamingService) ?? [one].flat().map(String);
}

/** What lies behind the bar of a private group, above the rest of its header. */
export const BarGround = ({ club, colour }: Props) => (
  <View style={[StyleSheet.absoluteFill, { backgroundColor: coloursOf(club, colour).at(-1) }]}>
    <View style={[StyleSheet.absoluteFill, styles.veil]} />
  </View>
);

/** What lies behind a group's name: its picture, its gradient or its colours. White text can be read on each. */
export function GroupGround({ club, colour }: Props) {
  const { backgroundImage, gradientName, streamingService } = club;
  const colours = coloursOf(club, colour);
  const css = byName(STREAMING_GROUP_COLORS, streamingService) ? undefined : byName(CLUB_GRADIENTS, gradientName);
  return (
    <View style={StyleSheet.absoluteFill}>
      {css ? (
        <CssLinearGradient cssGradient={css} style={styles.all} />
      ) : (
        <Gradient colors={[colours.at(-1)!, colours[0]!]} style={styles.all} />
      )}
      {backgroundImage ? (
        <>
          <ZephrinImage source={{ uri: backgroundImage }} alt="" resizeMode="cover" style={styles.picture} />
          <Gradient colors={['rgba(44, 44, 46, 0.35)', 'rgba(44, 44, 46, 0.95)']} style={StyleSheet.absoluteFill} />
          {club.isPrivate ? (
            <Gradient colors={['rgba(255, 124, 97, 0.4)', 'rgba(255, 124, 97, 0)']} style={StyleSheet.absoluteFill} />
          ) : null}
        </>
      ) : (
        <View style={[StyleSheet.absoluteFill, styles.veil]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  picture: wholePicture,
  veil: { backgroundColor: 'rgba(44, 44, 46, 0.25)' },
});
