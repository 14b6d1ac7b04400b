import { Image, StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { CATEGORIES, percent, type Category } from './useDigest';

interface Props {
  category: Category;
  /** Whether the percentages have been loaded. */
  isKnown: boolean;
  share?: number | string;
  isSelected: boolean;
  onPress(isLocked: boolean): void;
}

const ICONS = { 'TV & Movies': 'MovieIcon', Books: 'BookIcon', Podcasts: 'PodcastIcon' } as const;

/** Shows a category's share of a user's likes. A category without likes is locked. */
export function CategoryBox({ category, isKnown, share, isSelected, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const isLocked = share !== undefined && Number(share) === 0;
  const accent = DefaultColors.CATEGORY_COLORS[CATEGORIES[category]];
  const grey = Colors.BLACK_60;
  return (
    <TouchableButton
      role="radio"
      aria-checked={isSelected}
      aria-label={isKnown ? `${category}, ${percent(share)}%` : category}
      style={[
        styles.box,
        isSelected ? [styles.selected, { borderColor: accent }] : { borderColor: Colors.BLACK_15 },
        isLocked && styles.locked,
      ]}
      onPress={() => onPress(isLocked)}
    >
      <View style={styles.share}>
        {isKnown ? <Image source={ZephrinImages[ICONS[category]]} alt="" style={styles.icon} /> : null}
        <Text
          allowFontScaling={false}
          style={[TextStyles.h4, TextStyles.semiBold, { color: isSelected ? accent : grey }]}
        >
          {isKnown ? `${percent(share)}%` : '–'}
        </Text>
      </View>
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[TextStyles.small, { color: isSelected ? Colors.BLACK : grey }]}
      >
        {category}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    minHeight: 64,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderWidth: 1,
    borderRadius: 8,
    padding: 7,
  },
  selected: { borderWidth: 2, padding: 6 },
  locked: { opacity: 0.4 },
  share: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 20, height: 20 },
});
