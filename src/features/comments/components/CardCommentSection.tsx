import { observer } from 'mobx-react-lite';
import { useEffect, useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import type { Comment, Commented, List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import type { ObservableCommentSection } from '@/records/comments/ObservableCommentSection';
import { subjectOf } from '@/records/comments/threads';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { Subject } from '../CommentStore';
import { CommentCallToAction } from './CommentCallToAction';
import { previewedReplies } from './CommentReplies';
import { CommentView } from './CommentView';

export interface CommentSectionControls {
  displayAll(): void;
}

interface Props {
  item: Subject;
  type: keyof Commented;
  /**
   * The list in which the item is displayed. Comments written in this list are included; those from other lists aren't.
   */
  list?: List;
  /** The review displayed by the card. The section shows the replies to it, but not the review itself. */
  insight?: { _id?: string; commentId?: string } | null;
  composeEventName?: ComposeEvent;
  /** Called with the text typed so far when the user wants to attach an item. */
  onAddAttachment?: (text: string) => void;
  showCommentId?: string;
  showAllStyle?: boolean;
  /** Keeps the section collapsed and, unless `showCommentId` is set, hides the link to all comments. */
  ctaOnly?: boolean;
  /** Shows the authors' pictures, and "View all comments" without the number. */
  feedStyleCard?: boolean;
  hideAddComment?: boolean;
  avatarSize?: number;
  origin?: string;
  /** Opens all comments. Without it, the link to them is hidden. */
  onPress?: () => void;
  commentsRef?: Ref<CommentSectionControls>;
  commentCTAStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/**
 * Returns the comments to show while the section is collapsed: the requested comment, or else the first. If that is a
 * review, adds the first other comment. Also adds the comment that the user has just written, unless it is in the same
 * thread.
 */
function preview(
  { comments, replies }: ObservableCommentSection,
  earlier: Comment[],
  wanted?: string,
  own?: Comment | null,
) {
  const found = wanted ? [...comments, ...replies, ...earlier].find(({ _id }) => _id === wanted) : undefined;
  const first = found ?? comments[0] ?? earlier.find(({ isInsight }) => !isInsight);
  const next = !found && first?.isInsight ? comments.find(({ isInsight }) => !isInsight) : undefined;
  const shown = [first, next].filter((comment) => !!comment);
  if (!own || shown.some((one) => [own._id, subjectOf(own)].includes(one._id) || subjectOf(one) === own._id))
    return shown;
  return [...shown, own];
}

function withFirst(comments: Comment[], isFirst?: (comment: Comment) => boolean) {
  const first = isFirst && comments.find(isFirst);
  return first ? [first, ...comments.filter((comment) => comment !== first)] : comments;
}

export const CardCommentSection = observer(function CardCommentSection(props: Props) {
  const { item, type, list, insight, composeEventName, showCommentId, feedStyleCard, origin, onPress } = props;
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [isUnfolded, setUnfolded] = useState(false);
  useImperativeHandle(props.commentsRef, () => ({ displayAll: () => setUnfolded(true) }), []);
  useEffect(() => {
    if (Array.isArray(item.comments) && (list || item.comments.some((comment) => typeof comment === 'string')))
      commentStore.addCommentsFromItem(item, list);
    // oxlint-disable-next-line react/exhaustive-deps -- the list changes more often than its items
  }, [commentStore, item]);

  const all = commentStore.getCommentSection(item, list);
  // Prefer the copy of the review from the item's comments, because it may include the replies.
  const reviewId = insight?.commentId ?? insight?._id;
  const review = reviewId && (all.getAllComments().find(({ _id }) => _id === reviewId) ?? { _id: reviewId });
  const section = review ? commentStore.getCommentSection(review) : all;
  // Comments on the item itself, written before there was a review.
  const earlier = review
    ? all.comments.filter((comment) => ![comment._id, subjectOf(comment)].includes(review._id))
    : [];
  const repliesTo = (comment: Comment) => commentStore.getCommentSection(comment);
  const count = earlier.reduce((sum, comment) => sum + 1 + repliesTo(comment).commentsCount, section.commentsCount);
  const showsAll = !props.ctaOnly && (props.showAllStyle || isUnfolded);
  const isLinked = (comment: Comment) =>
    [comment, ...repliesTo(comment).comments].some(({ _id }) => _id === showCommentId);
  const shown = showsAll
    ? withFirst([...earlier, ...section.comments], showCommentId ? isLinked : undefined)
    : preview(section, earlier, showCommentId, section.latestCommentFromMe);
  const about = { [type]: item, ...(list && { list }) } as Commented;

  const isFolding = isUnfolded && !props.showAllStyle;
  const mayLead = !(props.ctaOnly && !showCommentId) && !props.showAllStyle;
  const withReplies = shown.flatMap((comment) => [
    comment,
    ...previewedReplies(repliesTo(comment).comments, showCommentId),
  ]);
  const visibleCount = new Set(withReplies.map(({ _id }) => _id)).size;
  const hasMore = mayLead && (isFolding || count > visibleCount);
  const moreLabel = feedStyleCard ? 'View all comments' : `View all ${count} comments`;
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
