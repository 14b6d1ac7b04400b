import { Text } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  children: string;
  /** The word that the user searched for, usually a hashtag ("#comedy"). Case-insensitive. */
  tag?: string;
}

/** Inline text that highlights every occurrence of a word. */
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
