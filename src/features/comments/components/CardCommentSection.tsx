import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { Comment } from '@/core/types';
import type { Commented } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { Subject } from '../CommentStore';
import { CommentCallToAction } from './CommentCallToAction';
import { CommentView } from './CommentView';

interface Props {
  /** What the card shows. */
  item: Subject;
  type: keyof Commented;
  /** The review that the card shows itself: what stands under it are the answers. */
  insight?: { _id?: string; commentId?: string } | null;
  composeEventName?: ComposeEvent;
  showCommentId?: string;
  showAllStyle?: boolean;
  /** The layout of the feeds. */
  feedStyleCard?: boolean;
  hideAddComment?: boolean;
  avatarSize?: number;
  origin?: string;
  /** Leads to all comments. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The comment that was looked for, else the first; and what the user has just added. */
function preview(comments: Comment[], wanted?: string, own?: Comment | null) {
  const first = comments.find(({ _id }) => _id === wanted) ?? comments[0];
  return comments.filter((comment) => comment === first || comment === own);
}

/** The beginning of what people say under a card, and the way to say something. */
export const CardCommentSection = observer(function CardCommentSection(props: Props) {
  const { item, type, insight, composeEventName, showCommentId, showAllStyle, feedStyleCard, origin, onPress } = props;
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [hasWritten, setWritten] = useState(false);

  const all = commentStore.getCommentSection(item);
  // The answers to a review come with the item.
  const reviewId = insight?.commentId ?? insight?._id;
  const review = reviewId && (all.getAllComments().find(({ _id }) => _id === reviewId) ?? { _id: reviewId });
  const section = review ? commentStore.getCommentSection(review) : all;
  const { comments, commentsCount, insightCount } = section;
  const shown = showAllStyle
    ? comments
    : preview(comments, showCommentId, hasWritten ? section.latestCommentFromMe : null);
  const about = { [type]: item } as Commented;
  const hasMore = !showAllStyle && commentsCount - insightCount > shown.length;

  return (
    <View style={[styles.section, props.style]}>
      {shown.map((comment) => (
        <CommentView
          key={comment._id}
          comment={comment}
          hideUserInfo={!feedStyleCard}
          showReplies
          {...{ about, composeEventName, origin, showCommentId }}
        />
      ))}
      {hasMore && onPress ? (
        <TouchableButton hitSlop={12} style={styles.all} onPress={onPress}>
          <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>
            {feedStyleCard ? 'View all comments' : `View all ${commentsCount} comments`}
          </Text>
        </TouchableButton>
      ) : null}
      {props.hideAddComment || !composeEventName ? null : (
        <CommentCallToAction
          avatarSize={props.avatarSize ?? 24}
          onPress={() => {
            setWritten(true);
            EventEmitterManager.emit(null, composeEventName, { ...about, type });
          }}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ section: { marginTop: 12 }, all: { alignSelf: 'flex-start', marginBottom: 12 } });
