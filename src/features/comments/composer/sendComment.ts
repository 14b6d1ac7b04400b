import { commentEvents } from '@/analytics/events/comments';
import { CommentService } from '@/api/CommentService';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import type { ShownItem } from '@/core/ShownItem';
import type { Comment, Done, Item } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { KVComment } from '@/records/comments/KVComment';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { targetOf } from './commentTargets';

interface Written {
  text: string;
  /** The ids of the people whom it names. */
  mentions: string[];
  origin?: string;
}

/** The review that a post stands for: what is said about the post answers it. */
function reviewId(post: ShownItem) {
  const { commentStore, itemStore } = globalRootStore;
  const own = ownership.isItemOwner(post) ? itemStore.getItem(post)?.latestInsight : null;
  if (own && !own.archived) return own.commentId ?? own._id;
  const { comments } = commentStore.getCommentSection(post);
  return comments.findLast(({ isInsight }) => isInsight)?._id;
}

/** Sends a comment to where it belongs, and takes the server's copy into the stores. */
export function sendComment(request: ComposeRequest, { text, mentions, origin }: Written, done: Done<Comment>) {
  const comment = new KVComment({ comment: text, mentions: mentions as unknown as object[] });
  const sameSession = session.watch();
  const { itemStore } = globalRootStore;
  const { item } = request;

  const answer =
    (isReply: boolean, own?: Item): Done<Comment> =>
    (error, written) => {
      if (!sameSession()) return;
      if (error || !written) return done(error ?? 'No answer');
      if (own && written.isInsight) itemStore.addTipToItemIfCurrent(own, written);
      if (item) commentEvents.commentTracker({ type: 'Item', comment: written, item, origin, isReply });
      commentEvents.parseTextAndTrackTagCreation(text, origin);
      done(null, written);
    };
  const reply = (id: string) => CommentService.reply(id, comment, answer(true));

  const answered = request.parent ?? request.replyingTo?._id;
  if (answered) return reply(answered);
  const target = targetOf(request);
  if (!target) return done('There is nothing to comment on.');

  if (item && !item.sourceUser) {
    // Nobody's post: the words stand under the user's own record of the title.
    return itemStore.addItemForUserIfNeeded(item, (error, own) => {
      if (!sameSession()) return;
      if (error || !own?._id) return done(error ?? 'No record');
      const review = own.latestInsight;
      if (review && !review.archived) reply(review.commentId ?? review._id!);
      else CommentService.comment(own._id, comment, answer(false, own));
    });
  }
  const review = target.kind === 'item' || target.kind === 'post' ? reviewId(target.subject as ShownItem) : undefined;
  if (review) reply(review);
  else target.post(target.subject._id!, comment, answer(false, item && ownership.isItemOwner(item) ? item : undefined));
}
