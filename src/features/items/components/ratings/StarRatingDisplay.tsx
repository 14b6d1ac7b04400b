import { StyleSheet, Text, View } from 'react-native';
import { NumberHelper } from '@/core/NumberHelper';
import type { Item } from '@/core/types';
import { StarRatingStatic } from '@/ui/kit/StarRatingStatic';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: Pick<Item, 'averageRating' | 'totalRatings'>;
  dark?: boolean;
  textColor?: string;
}

/** Up to this count, the number of ratings is hidden, because so few ratings mean little. */
const MIN_DISPLAYED_COUNT = 50;

export function StarRatingDisplay({ item: { averageRating, totalRatings = 0 }, dark = false, textColor }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  if (!averageRating) return null;
  const text = [TextStyles.small, { color: textColor ?? (dark ? Colors.GLASS_BLACK_80 : Colors.WHITE_80) }];
  return (
    <View accessible role="img" aria-label={`Rated ${averageRating} of 5`} style={styles.row}>
      <StarRatingStatic rating={averageRating} starSize={18} dark={dark} />
      <Text style={text}> {averageRating}</Text>
      {totalRatings > MIN_DISPLAYED_COUNT ? (
        <Text style={[text, styles.count]}> ({NumberHelper.abbreviateNumber(totalRatings)})</Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  count: { opacity: 0.7 },
});
