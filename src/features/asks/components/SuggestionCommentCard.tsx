import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { push } from '@/nav/navigationRef';
import { suggesterOf } from '@/records/knownPeople';
import { isByCompanion } from '@/records/suggestions';
import { suggestions } from '@/records/tables';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { SuggestionProps } from './Suggestion';
import { VoteButton } from './VoteButton';

type Props = Omit<SuggestionProps, 'hideComments' | 'disableRecBy' | 'feedStyleCard'> & { showCommentId?: string };

const POSTER_HEIGHT = 56;

export const SuggestionCommentCard = observer(function SuggestionCommentCard({ suggestion: copy, ...props }: Props) {
  const { ask, origin, composeEventName, commentsRef, showCommentId } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const suggestion = suggestions.of(copy);
  const { itemInfo } = suggestion;
  const { suggester } = suggesterOf(suggestion);
  const width = POSTER_HEIGHT / (Constants.ITEM_IMAGE_SCALING[ask.categories?.[0] ?? ''] ?? 1);
  if (!itemInfo) return null;

  return (
    <View
      style={[
        { backgroundColor: isByCompanion(suggestion) ? Colors.VESK_BLUE : Colors.WHITE },
        styles.card,
        props.style,
      ]}
    >
      <View style={styles.head}>
        <TouchableButton
          role="link"
          aria-label={itemInfo.title}
          style={styles.title}
          onPress={() => push('ItemDetail', { item: { ...itemInfo }, origin: 'Ask' })}
        >
          <Text numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold]}>
            {itemInfo.title}
          </Text>
          {suggester ? (
            <View style={styles.by}>
              <Avatar user={suggester} size={24} />
              <Text numberOfLines={1} style={[TextStyles.small, styles.name, { color: Colors.BLACK_65 }]}>
                Suggested by <Text style={TextStyles.bold}>{getFullName(suggester) || 'somebody'}</Text>
              </Text>
            </View>
          ) : null}
          <View style={[styles.rule, { backgroundColor: Colors.BLACK_15 }]} />
        </TouchableButton>
        {ask.liveList ? null : (
          <VoteButton {...{ ask, suggestion, origin }} suggestionDidUpdate={props.suggestionDidUpdate} />
        )}
        <View style={[styles.poster, { width }]}>
          <ItemDisplayImage item={itemInfo} earSize={28 * (width / 120)} style={styles.picture} />
        </View>
      </View>
      <CardCommentSection
        item={suggestion}
        type="suggestion"
        showAllStyle
        avatarSize={40}
        {...{ composeEventName, commentsRef, origin, showCommentId }}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { padding: 16 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: POSTER_HEIGHT },
  title: { flex: 1, gap: 6 },
  by: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
  rule: { width: '33%', height: 1 },
  poster: { height: POSTER_HEIGHT, borderRadius: 4, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
});
