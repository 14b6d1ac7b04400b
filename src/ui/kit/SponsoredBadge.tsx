import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /**
   * `badge` is a box, `today` is a box in the corner of a card, `naked` is plain text, and `inline` is text that
   * follows other text.
   */
  type?: 'badge' | 'today' | 'naked' | 'inline';
  style?: StyleProp<ViewStyle>;
}

export function SponsoredBadge({ type = 'badge', style }: Props) {
  const { TextStyles, Colors } = useTheme().Theme;
  if (type === 'naked' || type === 'inline') {
    return (
      <Text
        allowFontScaling={false}
        style={[TextStyles.small, TextStyles.weightMedium, { color: Colors.SPONSORED_TEXT }]}
      >
        {type === 'inline' ? ' • Sponsored' : 'Sponsored'}
      </Text>
    );
  }
  return (
    <View style={[styles.box, type === 'today' && styles.corner, style]}>
      <Text allowFontScaling={false} style={[TextStyles.small, styles.text]}>
        Sponsored
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    borderRadius: 4,
    paddingHorizontal: 8,
    paddingVertical: 2,
    alignItems: 'center',
    backgroundColor: DefaultColors.SPONSORED_BACKGROUND,
  },
  corner: {
    position: 'absolute',
    top: 0,
    left: 0,
    borderRadius: 0,
    borderTopLeftRadius: 10,
    borderBottomRightRadius: 4,
  },
  text: { color: DefaultColors.WHITE },
});
