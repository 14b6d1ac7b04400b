import { StyleSheet, Text } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  genre: string;
  color: string;
  isActive?: boolean;
  onPress(): void;
}

export const CHIP_HEIGHT = 28;

export function AskGenreChip({ genre, color, isActive = false, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      aria-label={genre}
      aria-pressed={isActive}
      hitSlop={{ top: 8, bottom: 8 }}
      style={[styles.chip, { borderColor: color, backgroundColor: isActive ? color : Colors.WHITE }]}
      onPress={onPress}
    >
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[TextStyles.unlucky, { color: isActive ? DefaultColors.WHITE : color }]}
      >
        {genre}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  chip: {
    height: CHIP_HEIGHT,
    maxWidth: 260,
    paddingHorizontal: 12,
    borderRadius: 14,
    borderWidth: 1,
    justifyContent: 'center',
  },
});
