import { Text, View, type StyleProp, type TextStyle } from 'react-native';
import { textLinks } from '@/nav/links/textLinks';
import { push } from '@/nav/navigationRef';
import { useTheme } from '@/ui/theme/useTheme';
import { splitText, type TextPart } from './splitText';
import { TextLink } from './TextLink';

interface Props {
  children?: string | null;
  style?: StyleProp<TextStyle>;
  /** For what can be pressed, in place of its blue. */
  hyperlinkStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  /** Stands within another text. */
  internalView?: boolean;
  /** "<club>" in the text becomes a link with the club's name. */
  club?: { _id: string; name?: string };
  origin?: string;
}

/** What somebody wrote, with its hashtags, mentions and addresses to press. */
export function ParsedHyperlinkText({
  children,
  style,
  hyperlinkStyle,
  numberOfLines,
  internalView,
  club,
  origin,
}: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const link = hyperlinkStyle ?? { color: Colors.PRIMARY_BLUE };

  const draw = ({ kind, text }: TextPart, key: number) => {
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

  const parsed = (
    <Text allowFontScaling={false} style={style} numberOfLines={numberOfLines}>
      {splitText(children ?? '', !!club).map(draw)}
    </Text>
  );
  return internalView ? parsed : <View>{parsed}</View>;
}
