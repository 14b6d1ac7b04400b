import { StyleSheet, View } from 'react-native';
import { StarIcon } from '@/ui/icons/StarIcon';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** From 0 to 5, with fractions. */
  rating: number;
  starSize?: number;
  /** For light grounds. */
  dark?: boolean;
}

const STARS = [1, 2, 3, 4, 5];

/** A star is never drawn full before its value is reached; up to a quarter counts as nothing. */
export function starType(star: number, rating: number) {
  if (rating >= star) return 'full';
  return rating > star - 1 && star - rating < 0.75 ? 'half' : 'empty';
}

/** Five stars to look at. */
export function StarRatingStatic({ rating, starSize = 33, dark = false }: Props) {
  const { Colors } = useTheme().Theme;
  const fill = dark ? Colors.STAR_FILL_DARK : Colors.STAR_FILL;
  const stroke = dark ? Colors.STAR_STROKE_DARK : Colors.STAR_STROKE;
  return (
    <View style={styles.row}>
      {STARS.map((star) => (
        <View key={star} style={styles.star}>
          <StarIcon size={starSize} color={fill} stroke={stroke} type={starType(star, rating)} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'none' },
  star: { marginRight: 5 },
});
