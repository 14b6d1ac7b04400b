import { Text } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  children: string;
  /** The word that was looked for, whatever its case: it stands out. */
  tag?: string;
}

/** A text within another one, in which a tag stands out. */
export function TaggedWords({ children, tag }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const words = children.split(/\s+/);
  const isTag = (word: string) => !!tag && word.toLowerCase() === tag.toLowerCase();
  return words.map((word, at) => (
    <Text key={at} style={isTag(word) && [TextStyles.semiBoldItalic, { color: Colors.PRIMARY_BLUE }]}>
      {word}
      {at < words.length - 1 ? ' ' : ''}
    </Text>
  ));
}
