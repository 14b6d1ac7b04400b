import { StyleSheet, Text } from 'react-native';
import type { ShownItem } from '@/core/ShownItem';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  item: ShownItem;
  activeHashtag?: string;
}

const MAX_HASHTAGS = 6;

export function ItemHashTagsView({ item, activeHashtag }: Props) {
  const { TextStyles } = useTheme().Theme;
  const active = activeHashtag?.toLowerCase();
  return (
    <Text numberOfLines={1} style={TextStyles.small}>
      {item.hashtags?.slice(0, MAX_HASHTAGS).map((tag) => (
        <Text key={tag} style={tag.toLowerCase() === active && styles.active}>
          #{tag}{' '}
        </Text>
      ))}
    </Text>
  );
}

const styles = StyleSheet.create({ active: { fontStyle: 'italic' } });
