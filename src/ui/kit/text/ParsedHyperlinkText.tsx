import { Platform, StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { textLinks } from '@/nav/links/textLinks';
import { push } from '@/nav/navigationRef';
import { useTheme } from '@/ui/theme/useTheme';
import { splitText, type TextPart } from './splitText';
import { TextLink } from './TextLink';

interface Props {
  children?: string | null;
  style?: StyleProp<TextStyle>;
  /** Style of the links. By default, they are blue, except for the link to the club. */
  hyperlinkStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  /** Whether this is rendered within another `Text`. */
  internalView?: boolean;
  /** Replaces "<club>" in the text with a link to the club. */
  club?: { _id: string; name?: string };
  origin?: string;
  /** Set this if the text is in a header that covers part of a list. Dragging the text then scrolls the list. */
  isOverList?: boolean;
}

/**
 * Returns a style that passes touches on to the list behind the text, except on links. iOS can't make that exception,
 * so text with links catches all touches there.
 */
function throughOf(parts: TextPart[]) {
  if (Platform.OS !== 'ios') return styles.through;
  return parts.some(({ kind }) => kind !== 'plain' && kind !== 'bold') ? null : styles.untouched;
}

/** User-generated text with links for its hashtags, mentions and URLs. */
export function ParsedHyperlinkText({
  children,
  style,
  hyperlinkStyle,
  numberOfLines,
  internalView,
  club,
  origin,
  isOverList,
}: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const link = hyperlinkStyle ?? { color: Colors.PRIMARY_BLUE };

  const renderPart = ({ kind, text }: TextPart, key: number) => {
    switch (kind) {
      case 'plain':
        return text;
      case 'bold':
        return (
          <Text key={key} allowFontScaling={false} style={TextStyles.semiBold}>
            {text.slice(2, -2)}
          </Text>
        );
      case 'club':
        return (
          <TextLink
            key={key}
            style={hyperlinkStyle}
            onPress={() => push('ClubDetail', { club: { _id: club?._id }, origin })}
          >
            {club?.name}
          </TextLink>
        );
      default:
        return (
          <TextLink key={key} style={link} onPress={() => textLinks[kind](text)}>
            {text}
          </TextLink>
        );
    }
  };

  const parts = splitText(children ?? '', !!club);
  const through = isOverList && throughOf(parts);
  const parsed = (
    <Text allowFontScaling={false} style={[style, Platform.OS === 'web' && through]} numberOfLines={numberOfLines}>
      {parts.map(renderPart)}
    </Text>
  );
  return internalView ? parsed : <View style={through}>{parsed}</View>;
}

const styles = StyleSheet.create({
  through: { pointerEvents: 'box-none' },
  untouched: { pointerEvents: 'none' },
});
