import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { wholeCharacters } from '@/ui/kit/text/clipText';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  children: string;
  size: number;
  lines: number;
  /** Text of this length or longer is truncated. */
  maxLength: number;
  style?: StyleProp<TextStyle>;
}

const ELLIPSIS = '... ';

export function AskWords({ children, size, lines, maxLength, style }: Props) {
  const { TextStyles } = useTheme().Theme;
  // Empty lines would use up the available lines.
  const text = children.trim().replace(/\s+/g, ' ');
  const isLong = text.length >= maxLength;
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={lines}
      style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, size), styles.text, style]}
    >
      {isLong ? `${wholeCharacters(text, maxLength - ELLIPSIS.length)}${ELLIPSIS}` : text}
      {isLong ? <Text style={styles.more}>more</Text> : null}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { color: DefaultColors.WHITE, lineHeight: 24 },
  more: { opacity: 0.6 },
});
