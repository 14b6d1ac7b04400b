import { observer } from 'mobx-react-lite';
import { useState, type ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import type { Comment, Commented, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { PagedList } from '@/ui/kit/PagedList';
import { useTheme } from '@/ui/theme/useTheme';
import { targetOf } from '../composer/commentTargets';
import { CommentScreenWrapper } from './CommentScreenWrapper';
import { CommentView } from './CommentView';

interface Props extends ScreenProps<'Comments' | 'ClubItem' | 'ClubDiscussion'> {
  /** What it is about, drawn above the comments. */
  head?: ReactElement | null;
}

const COMPOSE = 'commentsComposeEvent';

/** What the route names; of a discussion or a post the id will do. */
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

/** Everything that people have written under one thing, oldest first, with the field to add to it. */
export const CommentThread = observer(function CommentThread({ navigation, route, head }: Props) {
  const { commentStore, itemStore } = useStores();
  const { Colors } = useTheme().Theme;
  const { origin, showCommentId, commentId, ...given } = route.params ?? {};
  const [about] = useState(() => commentedIn(given));
  const { item } = about;
  // What is said about a title that nobody has posted stands under the user's own record of it.
  const target = targetOf(item && !item.sourceUser ? { item: itemStore.getItem(item) ?? item } : about);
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
  const { comments } = commentStore.getCommentSection(target?.subject);
  // A post begins with a review, which stands above: what is said to it is what is said here.
  const said = about.post
    ? comments.flatMap((one) => (one.isInsight ? commentStore.getCommentSection(one).comments : one))
    : comments;
  const isWanted = ({ _id, replies }: Comment) => _id === wanted || !!replies?.some((reply) => reply._id === wanted);
  const first = wanted ? said.find(isWanted) : undefined;
  const isGone = !!feed.error && !said.length;
  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE}
      about={about}
      enableCompose={!!target && !isGone}
      origin={origin}
      style={{ backgroundColor: Colors.WHITE }}
    >
      <PagedList
        // What a link leads to stands first.
        feed={{ ...feed, rows: first ? [first, ...said.filter((one) => one !== first)] : said }}
        row={(comment) => (
          <CommentView
            comment={comment}
            about={about}
            rating={ratingOf(comment, item, item && itemStore.getItem(item))}
            composeEventName={COMPOSE}
            origin={origin}
            showCommentId={wanted}
            numberOfLines={5}
            showReplies
          />
        )}
        label="Comments"
        failure={`OOPS - there was a problem getting ${target?.kind}`}
        empty={
          target
            ? 'Nobody has written anything here yet. Be the first!'
            : 'The link does not say what the comments are about.'
        }
        placeholder={96}
        contentContainerStyle={styles.page}
        header={head}
      />
    </CommentScreenWrapper>
  );
});

/** The stars that go with a review: the user's own as they are now, else those that came with it or with the post. */
function ratingOf({ _id, isInsight, commentedOnObject: on }: Comment, post?: Item, own?: Item | null) {
  if (!isInsight) return undefined;
  const insight = own?.latestInsight;
  if (insight && (insight.commentId ?? insight._id) === _id) return own?.rating;
  return typeof on === 'object' ? on.rating : on && on === post?._id ? post.rating : undefined;
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingHorizontal: 16, paddingBottom: 24 },
});
