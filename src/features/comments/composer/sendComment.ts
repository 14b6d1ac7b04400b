import { askEvents } from '@/analytics/events/asks';
import { commentEvents } from '@/analytics/events/comments';
import { itemEvents } from '@/analytics/events/items';
import { listEvents } from '@/analytics/events/lists';
import type { TrackedPost } from '@/analytics/groups/postProps';
import { CommentService } from '@/api/CommentService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { NO_REASON } from '@/core/messageOf';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { idOf } from '@/core/refs';
import type { ShownItem } from '@/core/ShownItem';
import type { Ask, Comment, Commented, Done, Item, Suggestion } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { KVComment } from '@/records/comments/KVComment';
import { itemRecords } from '@/records/items/records';
import { ownership } from '@/session/ownership';
import { targetOf } from './commentTargets';

export interface Written {
  text: string;
  /** Ids of the mentioned users. */
  mentions: string[];
  image?: string | null;
  origin?: string;
  /** Set by the full-page editor. Analytics counts its comments as tips. */
  isTip?: boolean;
}

const TYPES: Record<keyof Commented, string> = {
  item: 'Item',
  list: 'List',
  suggestion: 'Ask Suggestion',
  ask: 'Ask',
  discussion: 'Discussion',
  post: 'Post',
};

const FEEDS = ['Feed', 'Profile-Feed'];

/** Sends analytics events for a new comment. */
function report({ item, list, ask, suggestion, discussion, post }: Commented, comment: Comment, about: Report) {
  const { kind, isReply, isTip, origin } = about;
  const type = isReply ? 'Reply' : kind === 'item' && origin === 'ListDetail' ? 'List Item' : TYPES[kind ?? 'item'];
  commentEvents.commentTracker({
    type,
    comment,
    isReply,
    item,
    list,
    ask,
    discussion,
    post: post as TrackedPost,
    origin,
  });
  commentEvents.parseTextAndTrackTagCreation(comment.comment?.trim(), origin);
  if (isReply) return;
  if (isTip) {
    if (kind === 'item' && item) itemEvents.tippedOnItem({ item, origin });
    if (kind === 'suggestion' && suggestion) itemEvents.tippedOnSuggestion({ suggestion, origin });
    return;
  }
  if (kind === 'list' && list) listEvents.commentedOnList({ list, origin });
  if (kind === 'item' && item)
    itemEvents.commentedOnItem({ item, origin, addTipContext: FEEDS.includes(origin ?? '') });
  if (kind === 'ask' && ask) askEvents.commentedOnAsk({ ask, origin });
  if (kind === 'suggestion' && suggestion) itemEvents.commentedOnSuggestion({ suggestion, origin });
}
interface Report extends Pick<Written, 'origin' | 'isTip'> {
  kind?: keyof Commented;
  isReply: boolean;
}

/** Returns the id of the review in a post. Comments on the post are sent as replies to the review. */
function reviewId(post: ShownItem, kind: keyof Commented) {
  const { commentStore } = globalRootStore;
  // Look up the owner's latest review only for items. A group post has its own review, which may not be the latest one.
  const own = kind === 'item' && ownership.isItemOwner(post) ? itemRecords.getItem(post)?.latestInsight : null;
  if (own && !own.archived) return own.commentId ?? own._id;
  const { comments } = commentStore.getCommentSection(post);
  return comments.findLast(({ isInsight }) => isInsight)?._id;
}

export function sendComment(request: ComposeRequest, written: Written, done: Done<Comment>) {
  const { text, mentions, image, origin, isTip } = written;
  const comment = new KVComment({
    comment: text,
    mentions,
    ...(image && { imageURLs: [image] }),
  });
  const { askStore, itemStore } = globalRootStore;
  const { item, list, suggestion } = request;
  const target = targetOf(request);

  const onSent =
    (isReply: boolean, own?: Item): Done<Comment> =>
    (error, sent) => {
      if (error || !sent) return done(error ?? NO_REASON);
      if (own && sent.isInsight) itemStore.addTipToItemIfCurrent(own, sent);
      report(request, sent, { kind: target?.kind, isReply, isTip, origin });
      const ask = suggestion?.parentAsk;
      if (ask) void askStore.fetchRemoteAskById(idOf(ask));
      done(null, sent);
    };
  const reply = (id: string) => CommentService.reply(id, comment, onSent(true));

  if (request.parent) comment.answeredReply = request.replyingTo?._id;
  const answered = request.parent ?? request.replyingTo?._id;
  if (answered) return reply(answered);
  if (!target) return done('There is nothing to comment on.');

  if (item?._id && list) {
    // Without the list's id, everyone would see the comment, even if the list is private.
    comment.listId = list._id;
    return target.post(item._id, comment, onSent(false));
  }
  if (item && !item.sourceUser) {
    // A catalog item, not another user's post: comment on the user's own record of it.
    const write: Done<Item> = (error, own) => {
      if (error || !own?._id) return done(error ?? NO_REASON);
      const review = own.latestInsight;
      if (review && !review.archived) reply(review.commentId ?? review._id!);
      else CommentService.comment(own._id, comment, onSent(false, own));
    };
    return itemStore.addItemForUserIfNeeded(itemRecords.getItem(item) ?? item, write, true);
  }
  const isPost = target.kind === 'item' || target.kind === 'post';
  const review = isPost ? reviewId(target.subject as ShownItem, target.kind) : undefined;
  if (review) return reply(review);
  // When users comment on their own item for the first time, the server treats the comment as a review. Prevent that if
  // others have already commented on the rating, because the owner is probably answering them.
  if (isPost && globalRootStore.commentStore.getCommentSection(target.subject).comments.length)
    comment.isInsight = false;
  target.post(target.subject._id!, comment, onSent(false, item && ownership.isItemOwner(item) ? item : undefined));
}

/** The item that the user suggested last, and the suggestion that was created for it. */
export interface SentSuggestion {
  item?: Item;
  suggestion?: Suggestion;
}

/**
 * Suggests an item for an ask and comments on the suggestion. `sent` remembers the suggestion, so that a retry only
 * sends the comment.
 */
export function sendSuggestion(
  { ask, item, sent }: { ask: Ask; item: Item; sent: SentSuggestion },
  written: Written,
  done: Done<Comment>,
) {
  const comment = (suggestion: Suggestion) =>
    written.text.trim() || written.image ? sendComment({ suggestion }, written, done) : done(null);
  if (sent.suggestion && sent.item === item) return comment(sent.suggestion);
  globalRootStore.askStore.suggest(ask, item, (error, suggestion) => {
    if (error || !suggestion) return done(error ?? NO_REASON);
    Object.assign(sent, { item, suggestion });
    itemEvents.suggestedItem({ suggestion, origin: written.origin, isUpvote: false });
    EventEmitterManager.emit(null, Constants.ASK_EVENTS.ASK_SUGGESTION_COMPLETE, suggestion);
    comment(suggestion);
  });
}
