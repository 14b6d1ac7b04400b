import { useState } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { display } from '@/core/items/display';
import { nameOf } from '@/core/nameOf';
import { getShortName } from '@/core/personNames';
import type { Item, Suggestion } from '@/core/types';
import { suggesterOf } from '@/records/knownPeople';
import { session } from '@/session/session';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from '../images/ItemDisplayImage';
import { shortCount } from './shortCount';
import { SuggestControl } from './suggest/SuggestControl';
import type { Suggesting } from './suggest/useSuggesting';

interface Props extends Suggesting {
  /** Set if someone has already suggested this item for the ask. */
  matchingSuggestion?: Suggestion | null;
  /** Determines the poster's proportions. */
  category?: string;
  onPress?: (item: Item) => void;
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
}

/** An item that can be suggested for an ask. Shows who has suggested it already. */
export function ItemView(props: Props) {
  const { item, category = 'Unknown', onPress, activeOpacity = 0.7, style } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  // Keep the suggestion as it was when the row appeared. Otherwise, a new suggestion by the user would immediately be
  // labeled "Already suggested by you".
  const [earlier] = useState(props.matchingSuggestion);
  const isOwn = !!earlier && earlier.suggestedBy?._id === session.userId;
  const kind = category === 'Unknown' ? item.categories?.[0] : category;
  const address = display.getDisplayAddress(item);
  const line = [TextStyles.unlucky, styles.line, { color: Colors.BLACK_65 }];

  return (
    <Pressable
      accessible={false}
      role="group"
      aria-label={`${nameOf(item)}, open details`}
      style={({ pressed }) => [styles.row, pressed && { opacity: activeOpacity }, style]}
      onPress={() => onPress?.(item)}
    >
      <View
        style={[
          styles.poster,
          { height: kind === 'Podcasts' ? 120 : 165, boxShadow: `0 4px 12px ${Colors.ITEM_SHADOW}` },
        ]}
      >
        <ItemDisplayImage item={item} hideEars style={styles.picture} />
      </View>
      <View style={styles.column}>
        <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold, styles.title]}>
          {item.title}
        </Text>
        <Text style={line}>{display.getDisplayDescription(item)}</Text>
        {address ? <Text style={line}>{address}</Text> : null}
        {earlier ? <SuggestedBy suggestion={earlier} isOwn={isOwn} /> : null}
        {isOwn ? null : <SuggestControl {...props} isUpvote={!!earlier} />}
      </View>
    </Pressable>
  );
}

function SuggestedBy({ suggestion, isOwn }: { suggestion: Suggestion; isOwn: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { suggester, others } = suggesterOf(suggestion);
  return (
    <Text style={[TextStyles.small, styles.by, { color: Colors.GLASS_GREY }]}>
      Already suggested by{' '}
      <Text style={TextStyles.bold}>{isOwn ? 'you' : getShortName(suggester ?? {}, 'somebody')}</Text>
      {others > 0 ? (
        <>
          {' and upvoted by '}
          <Text style={TextStyles.bold}>{shortCount(others)}</Text>
          {others === 1 ? ' other' : ' others'}
        </>
      ) : null}
    </Text>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, padding: 16 },
  poster: { width: 120, marginTop: -28, borderRadius: 8, borderWidth: 3, borderColor: 'white', overflow: 'hidden' },
  picture: { resizeMode: 'stretch' },
  column: { flex: 1, gap: 2 },
  title: { lineHeight: 20 },
  line: { lineHeight: 18 },
  by: { fontStyle: 'italic', lineHeight: 16, marginTop: 4 },
});
