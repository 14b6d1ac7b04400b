import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState, type ReactElement } from 'react';
import { StyleSheet, type FlatList } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Comment, Commented, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { useResume } from '@/nav/useReturn';
import { containsLinked } from '@/records/comments/threads';
import { itemRecords } from '@/records/items/records';
import { PagedList } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { targetOf } from '../composer/commentTargets';
import { CommentScreenWrapper } from './CommentScreenWrapper';
import { CommentView } from './CommentView';

interface Props extends ScreenProps<'Comments' | 'ClubItem' | 'ClubDiscussion'> {
  header?: ReactElement | null;
}

const COMPOSE = 'commentsComposeEvent';
/** Gives the keyboard time to close and the new comment time to appear. */
const SCROLL_DELAY_MS = 300;
/**
 * Maximum length of a thread that scrolls down to the user's new comment. In longer threads, the end isn't rendered
 * yet, so the list can only estimate where it is. The new comment moves to the top instead.
 */
const MAX_SCROLLED_COMMENTS = 50;

/** Returns the subject given in the route. For a discussion or post, the route may contain only its id. */
function commentedIn({ discussionId, postId, ...given }: NonNullable<ScreenProps<'Comments'>['route']['params']>) {
  const { item, list, suggestion, ask, discussion, post } = given;
  const about: Commented = {
    item,
    list,
    suggestion,
    ask,
    discussion: discussion ?? (discussionId ? { _id: discussionId } : undefined),
    post: post ?? (postId ? { _id: postId } : undefined),
  };
  return about;
}

export const CommentThread = observer(function CommentThread({ navigation, route, header }: Props) {
  const { commentStore } = useStores();
  const { Colors } = useTheme().Theme;
  const { origin, showCommentId, commentId, ...given } = route.params ?? {};
  const [about] = useState(() => commentedIn(given));
  const { item } = about;
  // For a catalog item, use the user's own record of it, because that record has the comments.
  const target = targetOf(item && !item.sourceUser ? { item: itemRecords.getItem(item) ?? item } : about);
  const id = target?.subject._id;
  const wanted = showCommentId ?? commentId;
  const feed = usePagedFeed<Comment>(
    {
      keyOf: ({ _id }) => _id,
      load(_cursor, done) {
        if (!target || !id) return done(null, { rows: [] });
        target.load(id, (failure, found) => {
          if (failure) return done(failure);
          done(null, { rows: found ?? [] });
        });
      },
    },
    id,
  );
  useResume(navigation, feed.renew); // others may have replied in the meantime
  const { comments } = commentStore.getCommentSection(target?.subject, about.list);
  // The review in a group post is displayed above the list, so the list contains its replies instead.
  const shownComments = about.post
    ? comments.flatMap((one) => (one.isInsight ? commentStore.getCommentSection(one).comments : one))
    : comments;
  const isGone = !!feed.error && !shownComments.length;

  // Scroll to the comment that the user has just written. New replies scroll into view by themselves.
  const list = useRef<FlatList>(null);
  const [sentId, setSentId] = useState<string>();
  const isLong = shownComments.length > MAX_SCROLLED_COMMENTS;
  const sent = (isLong ? shownComments : shownComments.slice(-1)).find(({ _id }) => _id === sentId);
  const first = (isLong && sent) || (wanted ? shownComments.find((one) => containsLinked(one, wanted)) : undefined);
  // Start with the comment that the page was opened for or, in a long thread, with the one that the user has just
  // written.
  const rows = first ? [first, ...shownComments.filter((one) => one !== first)] : shownComments;
  const showSent = useStable(() => {
    if (sent) return isLong ? list.current?.scrollToIndex({ index: 0 }) : list.current?.scrollToEnd();
  });
  useEffect(() => {
    if (!sentId) return undefined;
    const timer = setTimeout(showSent, SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [sentId, showSent]);

  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE}
      about={about}
      enableCompose={!!target && !isGone}
      origin={origin}
      style={{ backgroundColor: Colors.WHITE }}
      onCommentComplete={(comment) => setSentId(comment?._id)}
    >
      <PagedList
        ref={list}
        feed={{ ...feed, rows }}
        row={(comment) => (
          <CommentView
            comment={comment}
            about={about}
            rating={ratingOf(comment, item, item && itemRecords.getItem(item))}
            composeEventName={COMPOSE}
            origin={origin}
            showCommentId={wanted}
            numberOfLines={5}
            showReplies
          />
        )}
        label="Comments"
        failure={`OOPS - there was a problem getting ${target?.kind}`}
        empty={target ? 'Nobody has written anything here yet. Be the first!' : 'The link is incomplete.'}
        placeholder={96}
        contentContainerStyle={styles.page}
        header={header}
      />
    </CommentScreenWrapper>
  );
});

/** Returns the rating shown with a review. The user's own rating may be newer than the one sent with their review. */
function ratingOf({ _id, isInsight, commentedOnObject: on }: Comment, post?: Item, own?: Item | null) {
  if (!isInsight) return undefined;
  const insight = own?.latestInsight;
  if (insight && (insight.commentId ?? insight._id) === _id) return own?.rating;
  return typeof on === 'object' ? on.rating : on && on === post?._id ? post.rating : undefined;
}

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingHorizontal: Constants.FEED_SIDE, paddingBottom: 24 },
});
