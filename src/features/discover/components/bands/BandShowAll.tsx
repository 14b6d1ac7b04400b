import { StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  onPress(): void;
  style?: StyleProp<ViewStyle>;
  seeAllText?: string;
}

export function BandShowAll({ onPress, style, seeAllText = 'See all' }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const color = Colors.PRIMARY_BLUE;
  return (
    <TouchableButton activeOpacity={0.6} style={[styles.tile, style]} onPress={onPress}>
      <Glyph name="arrowRight" size={30} color={color} />
      <Text allowFontScaling={false} style={[TextStyles.defaultWithSize(17), { color }]}>
        {seeAllText}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({ tile: { alignItems: 'center', justifyContent: 'center', gap: 4 } });
