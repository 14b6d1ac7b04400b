import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { ComposeEvent } from '@/core/events';
import { ItemEvent } from '@/core/models/ItemEvent';
import { nameOf } from '@/core/nameOf';
import { CardCommentSection, type CommentSectionControls } from '@/features/comments/components/CardCommentSection';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { isByCompanion } from '@/records/suggestions';
import { suggestions } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { Suggested } from './Suggested';
import { VoteButton, type Voting } from './VoteButton';

export interface SuggestionProps extends Voting {
  composeEventName?: ComposeEvent;
  hideComments?: boolean;
  /** Hides the users who like the item. */
  disableRecBy?: boolean;
  commentsRef?: Ref<CommentSectionControls>;
  /** Uses the feed layout for the comments. */
  feedStyleCard?: boolean;
  style?: StyleProp<ViewStyle>;
}

export const Suggestion = observer(function Suggestion({ suggestion: copy, ...props }: SuggestionProps) {
  const { ask, origin = 'Ask Detail', composeEventName, feedStyleCard } = props;
  const { Colors } = useTheme().Theme;
  const suggestion = suggestions.of(copy);
  const { itemInfo } = suggestion;
  const isVesk = isByCompanion(suggestion);
  if (!itemInfo) return null;

  return (
    <View
      role="article"
      aria-label={`Suggestion: ${itemInfo.title ?? 'Title unknown'}`}
      style={[styles.card, { backgroundColor: isVesk ? Colors.VESK_BLUE : Colors.ITEM_BACKGROUND }, props.style]}
    >
      <View style={styles.head}>
        <Suggested suggestion={suggestion} />
        <TouchableButton
          aria-label={`More about ${nameOf(itemInfo)}`}
          hitSlop={4}
          onPress={() => overlays.openActions(new ItemEvent(itemInfo), { origin })}
        >
          <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.dots} />
        </TouchableButton>
        <VoteButton {...{ ask, suggestion, origin }} suggestionDidUpdate={props.suggestionDidUpdate} />
      </View>
      <LargeItemViewStars
        item={itemInfo}
        ask={ask}
        origin={origin}
        isSuggestion
        isVesk={isVesk}
        disableRecBy={props.disableRecBy}
        showBottomSeparator
        style={styles.item}
      />
      {props.hideComments ? null : (
        <CardCommentSection
          item={suggestion}
          type="suggestion"
          {...{ composeEventName, feedStyleCard, origin }}
          commentsRef={props.commentsRef}
          onPress={() => push('Comments', { suggestion: { ...suggestion }, origin })}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { padding: 20, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 40, gap: 8 },
  dots: { width: 32, height: 32 },
  item: { paddingTop: 16 },
});
