import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { ClipPath, Defs, Path, Rect } from 'react-native-svg';
import { starAt } from '@/ui/icons/starAt';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** From 0 to 5, with fractions. */
  rating: number;
  starSize?: number;
  /** Dark stars, for light backgrounds. */
  dark?: boolean;
  /** Gold stars for the user's own rating. */
  isOwn?: boolean;
  /** Number of the pressed star, which is dimmed. */
  pressed?: number;
}

const STARS = [1, 2, 3, 4, 5];

/** Returns how much of a star is filled. Fractions above a quarter are displayed as half a star. */
export function starType(star: number, rating: number) {
  if (rating >= star) return 'full';
  return rating > star - 1 && star - rating < 0.75 ? 'half' : 'empty';
}

/** Gap between two stars, in points. */
export const GAP = 5;
const PRESSED_OPACITY = 0.7;

/** Five read-only stars. They share one SVG, because long lists display many ratings. */
export function StarRatingStatic({ rating, starSize = 33, dark = false, isOwn = false, pressed }: Props) {
  const { Colors } = useTheme().Theme;
  const id = useId();
  const fill = isOwn ? Colors.STAR_GOLD : dark ? Colors.STAR_FILL_DARK : Colors.STAR_FILL;
  const stroke = dark ? Colors.STAR_STROKE_DARK : Colors.STAR_STROKE;
  // The coordinate system has 18 units per star.
  const step = 18 * (1 + GAP / starSize);
  const outline = (...types: string[]) =>
    STARS.map((star, at) => (star !== pressed && types.includes(starType(star, rating)) ? starAt(at * step) : '')).join(
      '',
    );
  const half = STARS.findIndex((star) => starType(star, rating) === 'half');
  const full = outline('full');
  const pale = outline('half', 'empty');
  return (
    <View style={styles.row}>
      <Svg
        aria-hidden
        width={5 * (starSize + GAP)}
        height={starSize}
        viewBox={`0 0 ${5 * step} 18`}
        style={styles.stars}
      >
        {full ? <Path d={full} fill={fill} /> : null}
        {pale ? <Path d={pale} fill={stroke} /> : null}
        {pressed ? (
          <Path d={starAt((pressed - 1) * step)} fill={pressed > rating ? stroke : fill} opacity={PRESSED_OPACITY} />
        ) : null}
        {half < 0 ? null : (
          <>
            <Defs>
              <ClipPath id={id}>
                <Rect x={half * step} width={9} height={18} />
              </ClipPath>
            </Defs>
            <Path d={starAt(half * step)} fill={fill} clipPath={`url(#${id})`} />
          </>
        )}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'none' },
  // Nothing overflows, so browsers can skip clipping.
  stars: { overflow: 'visible' },
});
