import { StyleSheet, View } from 'react-native';
import type { Club } from '@/core/types';
import { Gradient } from '@/platform/Gradient';
import { CssLinearGradient } from '@/ui/kit/CssLinearGradient';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { wholePicture } from '@/ui/theme/wholePicture';

interface Props {
  club: Club;
  /** A color or the colors of a gradient, from the screen that opened the page. */
  color?: unknown;
}

const { CLUB_GRADIENTS, STREAMING_GROUP_COLORS } = DefaultColors;
const byName = <T,>(table: Record<string, T>, name?: string | null) => (name ? table[name] : undefined);

/**
 * Returns the colors of the group's streaming service, if it has one. Otherwise, private groups prefer their own color,
 * and public groups prefer the given one.
 */
function colorsOf({ streamingService, defaultGradientColor: own, isPrivate }: Club, given?: unknown) {
  const one = (isPrivate ? (own ?? given) : (given ?? own)) ?? DefaultColors.BLACK;
  return byName<readonly string[]>(STREAMING_GROUP_COLORS, streamingService) ?? [one].flat().map(String);
}

/** Background of a private group's navigation bar. */
export const BarBackground = ({ club, color }: Props) => (
  <View style={[StyleSheet.absoluteFill, { backgroundColor: colorsOf(club, color).at(-1) }]}>
    <View style={[StyleSheet.absoluteFill, styles.veil]} />
  </View>
);

export function GroupBackground({ club, color }: Props) {
  const { backgroundImage, gradientName, streamingService } = club;
  const colors = colorsOf(club, color);
  const css = byName(STREAMING_GROUP_COLORS, streamingService) ? undefined : byName(CLUB_GRADIENTS, gradientName);
  return (
    <View style={StyleSheet.absoluteFill}>
      {css ? (
        <CssLinearGradient cssGradient={css} style={styles.all} />
      ) : (
        <Gradient colors={[colors.at(-1)!, colors[0]!]} style={styles.all} />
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
