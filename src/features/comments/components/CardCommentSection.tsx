import { observer } from 'mobx-react-lite';
import { useEffect, useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { Comment, Commented } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import type { ObservableCommentSection } from '@/records/comments/ObservableCommentSection';
import { subjectOf } from '@/records/comments/threads';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { Subject } from '../CommentStore';
import { CommentCallToAction } from './CommentCallToAction';
import { CommentView } from './CommentView';

export interface CommentSectionControls {
  /** Expands the section to all comments. */
  displayAll(): void;
}

interface Props {
  /** The record whose comments are shown. */
  item: Subject;
  type: keyof Commented;
  /** The review displayed by the card. If set, the section shows the replies to it. */
  insight?: { _id?: string; commentId?: string } | null;
  composeEventName?: ComposeEvent;
  /** Lets the user attach an item to a comment. */
  onAddAttachment?: (text: string) => void;
  showCommentId?: string;
  showAllStyle?: boolean;
  /** Hides the link to all comments, unless `showCommentId` is set. */
  ctaOnly?: boolean;
  /** Shows the authors' pictures, and "View all comments" without the number. */
  feedStyleCard?: boolean;
  hideAddComment?: boolean;
  avatarSize?: number;
  origin?: string;
  /** Opens all comments. */
  onPress?: () => void;
  commentsRef?: Ref<CommentSectionControls>;
  commentCTAStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/**
 * Returns the comments to show while the section is collapsed: the requested one, or else the first, and then the one
 * that the user has just written. A reply to the first comment isn't repeated, because it is displayed below that
 * comment.
 */
function preview(
  { comments, replies }: ObservableCommentSection,
  earlier: Comment[],
  wanted?: string,
  own?: Comment | null,
) {
  const found = wanted ? [...comments, ...replies, ...earlier].find(({ _id }) => _id === wanted) : undefined;
  const first = found ?? comments[0];
  const isShown = !!first && !!own && [own._id, subjectOf(own)].includes(first._id);
  return [first, isShown ? null : own].filter((comment) => !!comment);
}

/** The first comments on a card's subject, with a button to add one. */
export const CardCommentSection = observer(function CardCommentSection(props: Props) {
  const { item, type, insight, composeEventName, showCommentId, feedStyleCard, origin, onPress } = props;
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [hasWritten, setWritten] = useState(false);
  const [isUnfolded, setUnfolded] = useState(false);
  useImperativeHandle(props.commentsRef, () => ({ displayAll: () => setUnfolded(true) }), []);
  // Some comments may be only ids. Fetch them.
  useEffect(() => {
    if (Array.isArray(item.comments) && item.comments.some((comment) => typeof comment === 'string'))
      commentStore.addCommentsFromItem(item);
  }, [commentStore, item]);

  const all = commentStore.getCommentSection(item);
  // The item's comments may contain the review with its replies.
  const reviewId = insight?.commentId ?? insight?._id;
  const review = reviewId && (all.getAllComments().find(({ _id }) => _id === reviewId) ?? { _id: reviewId });
  const section = review ? commentStore.getCommentSection(review) : all;
  const { commentsCount, insightCount } = section;
  // Comments that are older than the review aren't replies to it.
  const earlier = review
    ? all.comments.filter((comment) => ![comment._id, subjectOf(comment)].includes(review._id))
    : [];
  const showsAll = !props.ctaOnly && (props.showAllStyle || isUnfolded);
  const shown = showsAll
    ? [...earlier, ...section.comments]
    : preview(section, earlier, showCommentId, hasWritten ? section.latestCommentFromMe : null);
  const about = { [type]: item } as Commented;

  const isFolding = isUnfolded && !props.showAllStyle;
  const mayLead = !(props.ctaOnly && !showCommentId) && !props.showAllStyle;
  const hasMore = mayLead && (isFolding || commentsCount - insightCount > shown.length);
  const moreLabel = feedStyleCard ? 'View all comments' : `View all ${commentsCount} comments`;
  const onPressMore = isFolding ? () => setUnfolded(false) : onPress;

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
      {hasMore && onPressMore ? (
        <TouchableButton hitSlop={12} style={styles.all} onPress={onPressMore}>
          <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>
            {isFolding ? 'Hide comments' : moreLabel}
          </Text>
        </TouchableButton>
      ) : null}
      {props.hideAddComment || !composeEventName ? null : (
        <CommentCallToAction
          avatarSize={props.avatarSize ?? 24}
          style={props.commentCTAStyle}
          onAddAttachment={props.onAddAttachment && (() => props.onAddAttachment?.(''))}
          onPress={() => {
            setWritten(true);
            const { onAddAttachment } = props;
            EventEmitterManager.emit(null, composeEventName, {
              ...about,
              type,
              ...(onAddAttachment && { onAddAttachment }),
            });
          }}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ section: { marginTop: 12 }, all: { alignSelf: 'flex-start', marginBottom: 12 } });
