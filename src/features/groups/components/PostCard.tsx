import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { ComposeEvent } from '@/core/events';
import { isText } from '@/core/isText';
import type { Club, GroupPost } from '@/core/types';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { CommentIcon } from '@/features/comments/components/CommentIcon';
import { CommentLike } from '@/features/comments/components/CommentLike';
import { showCommentMenu } from '@/features/comments/components/commentMenu';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { deletePost } from '@/features/items/components/menus/personalMenu';
import { ReviewImage, ReviewText } from '@/features/items/components/views/card/ReviewText';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { openItem } from '@/features/items/components/views/openItem';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { personOf } from '@/records/knownPeople';
import { clubs, groupPosts } from '@/records/tables';
import { checks } from '@/session/checks';
import { ownership } from '@/session/ownership';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { useTheme } from '@/ui/theme/useTheme';
import { PostLike } from './likeButtons';

interface Props {
  post: GroupPost;
  /** The group whose page contains the card. The comments screen reports it to analytics. */
  club?: Club | null;
  origin?: string;
  composeEventName?: ComposeEvent;
  /** Draws a frame around the content, for use below another header. */
  isEmbedded?: boolean;
  /** Leaves "Hide" and "Mute" out of the menu. Used on profiles, for example. */
  isPersonal?: boolean;
  /** Id of the comment to display first. In the Friends feed, this is the one that a friend has written. */
  showCommentId?: string;
  /** Hides the menu on the user's own posts. */
  hideOverflow?: boolean;
  /** Whether the card is at the top of the comments screen. */
  isFullThread?: boolean;
}

const KINDS: Record<string, string> = {
  'Web Link': 'link',
  Misc: 'link',
  Miscellaneous: 'link',
  Movies: 'movie',
  Shows: 'show',
};

/** Returns what the post is about, such as "movie" or "book". */
function kindOf({ itemInfo, category }: GroupPost) {
  const name = [itemInfo?.categories ?? []].flat().find(isText) ?? (isText(category) ? category : '');
  return KINDS[name] ?? Constants.SINGULAR_CATEGORY[name]?.toLowerCase() ?? 'title';
}

/** A member's review of an item, shared in a group. */
export const PostCard = observer(function PostCard({ post: copy, ...props }: Props) {
  const { origin, composeEventName, isEmbedded = false, isPersonal, showCommentId, isFullThread } = props;
  const { commentStore } = useStores();
  const { Colors } = useTheme().Theme;
  const post = groupPosts.of(copy);
  const { itemInfo } = post;
  const club = post.club && typeof post.club === 'object' ? clubs.of(post.club) : null;
  const author = personOf(post.owner ?? post.sourceUser);
  const isOwn = ownership.isOwner(author?._id);
  const { review, commentsCount, insightCount } = commentStore.getCommentSection(post);
  const words = isText(review?.comment) ? review.comment : '';
  const photo = review?.imageURLs?.[0];
  if (post.archived || (!author && !itemInfo)) return null;

  const showMenu = () => {
    // This review belongs only to the post. The menu below would change the user's general review of the item instead.
    if (isOwn && review?.commentType === 'post')
      return showCommentMenu(review, { post }, { onDelete: () => deletePost(post._id) });
    const category = checks.getProperCategory(post.category ?? itemInfo?.categories?.[0] ?? '');
    const about = { post: { ...post, sourceUser: author }, user: author, category, insight: review } as const;
    const menu = about as unknown as Parameters<typeof FeedbackHelper.showFeedbackOptions>[0];
    if (isPersonal || isOwn) FeedbackHelper.showPersonalFeedbackOptions(menu);
    else FeedbackHelper.showFeedbackOptions(menu);
  };
  const openComments = () => push('Comments', { post: { ...post }, club: props.club, origin, showCommentId });

  return (
    <View role="article" aria-label={`Review: ${itemInfo?.title ?? 'a title'}`} style={styles.card}>
      <View style={isEmbedded && [styles.frame, { borderColor: Colors.BLACK_15 }]}>
        <ClubContextView
          user={author}
          actionText={` ${review ? 'reviewed' : 'shared'} a ${kindOf(post)}`}
          club={club}
          sponsored={post.sponsored}
          showOverflow={!isOwn || !props.hideOverflow}
          overflowPress={showMenu}
        />
        {words && itemInfo ? <ReviewText text={words} onPress={() => openItem(itemInfo, { origin })} /> : null}
        {photo ? <ReviewImage image={photo} /> : null}
        {itemInfo ? (
          <LargeItemViewStars
            item={itemInfo}
            origin={origin}
            disableRecBy
            feedStyleCard
            showBottomSeparator={!isEmbedded}
            style={styles.item}
          />
        ) : null}
      </View>
      <View style={styles.actions}>
        {review ? (
          <CommentLike comment={review} origin={origin} includeText inactiveColor={Colors.BLACK} />
        ) : (
          <PostLike record={post} origin={origin} inactiveColor={Colors.BLACK} />
        )}
        {isFullThread ? null : (
          <CommentIcon
            post={post}
            origin={origin}
            commentsCount={Math.max(0, commentsCount - insightCount)}
            color={Colors.BLACK}
            includeText
            showCommentId={showCommentId}
          />
        )}
      </View>
      {isFullThread ? null : (
        <CardCommentSection
          item={post}
          type="post"
          insight={review}
          {...{ composeEventName, origin, showCommentId }}
          feedStyleCard
          ctaOnly={!showCommentId}
          onPress={openComments}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { paddingVertical: 24, paddingHorizontal: Constants.FEED_SIDE },
  frame: { borderWidth: 1, borderRadius: 8, padding: 12 },
  item: { paddingTop: 16 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 24, marginTop: 12 },
});
