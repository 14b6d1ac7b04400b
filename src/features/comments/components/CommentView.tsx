import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ComposeEvent } from '@/core/events';
import { nameOf } from '@/core/nameOf';
import type { Comment, Commented, Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { personOf } from '@/records/knownPeople';
import { ownership } from '@/session/ownership';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { StarRatingStatic } from '@/ui/kit/StarRatingStatic';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';
import { CommentLike } from './CommentLike';
import { showCommentMenu } from './commentMenu';
import { CommentReplies } from './CommentReplies';
import { CommentText } from './CommentText';
import { ItemViewAttached } from './ItemViewAttached';
import { useSentInView } from './useSentInView';

export interface CommentViewProps {
  comment: Comment;
  about?: Commented;
  /** Event that opens the field for a reply. Without it, the user can't reply. */
  composeEventName?: ComposeEvent;
  origin?: string;
  showCommentId?: string;
  numberOfLines?: number;
  showReplies?: boolean;
  hideUserInfo?: boolean;
  /**
   * Whether the comment is in a tray. Trays have their own button for editing the user's review, so the review has no
   * menu there.
   */
  isEmbedded?: boolean;
  /** The author's rating of the subject. */
  rating?: number | null;
}

function openAttached(item: Item, origin?: string) {
  const [list] = item.belongsToLists ?? [];
  push('ItemDetail', { item, list: list ? { _id: list } : undefined, thirdPartyId: item.thirdPartyId, origin });
}

export const CommentView = observer(function CommentView(props: CommentViewProps) {
  const {
    about = {},
    composeEventName,
    origin,
    showCommentId,
    numberOfLines,
    showReplies,
    hideUserInfo,
    isEmbedded,
    rating,
  } = props;
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const comment = commentStore.getComment(props.comment);
  const box = useSentInView(comment);

  const author = personOf(comment.commentSourceUser);
  const isReview = !!comment.isInsight || !!rating;
  const isPointedOut = showCommentId === comment._id;
  // Users control this URL, so allow only http(s) and paths.
  const image = comment.imageURLs?.find((url) => /^(https?:\/)?\//i.test(url));
  const { attachment } = comment;
  const isAnswered = showReplies && commentStore.getCommentSection(comment).commentsCount > 0;
  if (comment.archived || !(comment.comment || image || attachment || isReview || isAnswered)) return null;

  const reply = () =>
    EventEmitterManager.emit(null, composeEventName!, { ...about, replyingTo: comment, parent: comment.parent });
  // A rating without text or photo has no menu, because there is nothing to edit or report.
  const isOffered = (comment.comment || image) && !(isReview && isEmbedded && ownership.isCommentOwner(comment));
  const menu = isOffered && (
    <TouchableButton
      aria-label={`More about ${nameOf(author, 'this')}’s ${isReview ? 'review' : 'comment'}`}
      hitSlop={12}
      onPress={() => showCommentMenu(comment, about)}
    >
      <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.menu} />
    </TouchableButton>
  );
  const avatar = author ? <Avatar user={author} size={24} enableDefaultOnPress /> : null;

  return (
    <View
      ref={box}
      style={[!isReview && styles.spaced, isPointedOut && [styles.out, { backgroundColor: Colors.CTA_BACKGROUND }]]}
    >
      {isReview ? (
        <>
          <View style={styles.row}>
            {avatar}
            <BadgedName user={author} enableDefaultOnPress textStyle={TextStyles.bold} style={styles.grow} />
            {menu}
          </View>
          {rating ? (
            <View style={styles.stars} accessible role="img" aria-label={`${rating} of 5 stars`}>
              <StarRatingStatic rating={rating} starSize={18} dark />
            </View>
          ) : null}
        </>
      ) : null}
      <View style={styles.body}>
        {isReview || hideUserInfo ? null : avatar}
        <View style={styles.grow}>
          {comment.comment ? (
            <CommentText {...{ comment, author, isReview, numberOfLines }} isWhole={isPointedOut} />
          ) : null}
          {image ? (
            <TouchableButton aria-label="Photo" style={styles.photo} onPress={() => push('ImageModal', { image })}>
              <ZephrinImage source={{ uri: image }} style={styles.image} />
            </TouchableButton>
          ) : null}
          {attachment?.categories ? (
            <ItemViewAttached
              item={attachment}
              imageSize={80}
              inlineStyle
              origin={origin}
              onPress={() => openAttached(attachment, origin)}
            />
          ) : null}
          {comment.isInsight ? <View style={[styles.line, { backgroundColor: Colors.BLACK_15 }]} /> : null}
          {comment.comment ? (
            <View style={styles.actions}>
              <CommentLike comment={comment} size={25} inactiveColor={Colors.TEXT_BLACK_SOFT} origin={origin} />
              {composeEventName ? (
                <TouchableButton hitSlop={12} onPress={reply}>
                  <Text style={[TextStyles.unlucky, TextStyles.semiBold]}>Reply</Text>
                </TouchableButton>
              ) : null}
            </View>
          ) : null}
          {showReplies ? <CommentReplies {...props} comment={comment} Row={CommentView} /> : null}
        </View>
        {isReview ? null : menu}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  spaced: { marginBottom: 16 },
  out: {
    marginHorizontal: -Constants.FEED_SIDE,
    paddingHorizontal: Constants.FEED_SIDE,
    paddingTop: 6,
    borderRadius: 8,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
  stars: { marginTop: 8 },
  body: { flexDirection: 'row', gap: 8, marginTop: 4 },
  photo: { marginTop: 8, alignSelf: 'flex-start' },
  image: { width: 96, height: 96, borderRadius: 4 },
  line: { width: 100, height: 1, marginTop: 12 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 6, minHeight: 28 },
  menu: { width: 20, height: 20 },
});
