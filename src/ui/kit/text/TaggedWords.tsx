import { Text } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  children: string;
  /** The word that the user searched for, as a rule a hashtag ("#comedy"), in any case. */
  tag?: string;
}

/** A text within another one, in which one word is highlighted wherever it occurs. */
export function TaggedWords({ children, tag }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const text = children.replace(/\s+/g, ' ');
  if (!tag) return text;
  const highlighted = [TextStyles.semiBoldItalic, { color: Colors.PRIMARY_BLUE }];
  return text.split(/(#?\w+)/).map((part, at) => (
    <Text key={at} style={part.toLowerCase() === tag.toLowerCase() && highlighted}>
      {part}
    </Text>
  ));
}
