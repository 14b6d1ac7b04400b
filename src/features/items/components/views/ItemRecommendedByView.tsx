import { StyleSheet, Text } from 'react-native';
import { getFullName } from '@/core/personNames';
import type { Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { TextLink } from '@/ui/kit/text/TextLink';
import { useTheme } from '@/ui/theme/useTheme';
import { shortCount } from './shortCount';

interface Props {
  item: Item;
  /** Names people whom the user follows instead of showing the total number of likes. */
  followersOnly?: boolean;
}

export function ItemRecommendedByView({ item, followersOnly = false }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { totalRecommendations = 0, recommendedBy, localNetworkRank = 0 } = item;

  if (totalRecommendations > 0 && !followersOnly) {
    return (
      <Text style={[TextStyles.small, styles.line, styles.italic, { color: Colors.GLASS_GREY }]}>
        Liked by{' '}
        <TextLink style={TextStyles.bold} onPress={() => push('ItemUsers', { item })}>
          {shortCount(totalRecommendations)} {totalRecommendations === 1 ? 'person' : 'people'}
        </TextLink>
      </Text>
    );
  }
  const [first] = recommendedBy ?? [];
  if (!first) return null;
  const others = localNetworkRank - 1;
  const strong = [TextStyles.bold, { color: Colors.BLACK_80 }];
  return (
    <Text style={[TextStyles.small, styles.line]}>
      Liked by <Text style={strong}>{getFullName(first)}</Text>
      {others > 0 ? (
        <>
          {' and '}
          <Text style={strong}>
            {others} {others === 1 ? 'other' : 'others'}
          </Text>
          {' you follow'}
        </>
      ) : null}
    </Text>
  );
}

const styles = StyleSheet.create({ line: { lineHeight: 16 }, italic: { fontStyle: 'italic' } });
