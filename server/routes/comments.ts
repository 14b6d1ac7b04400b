import type { AskUpdate } from '@/api/pushes';
import { assign } from '../data/assign';
import type { Commented, CommentRecord, MessageRecord } from '../data/types';
import { withMember } from '../data/withMember';
import { type Call, me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { ids, record, text } from '../http/read';
import { suggestionView } from '../records/asks';
import { reviewInClub } from '../records/clubPostWrites';
import { clubOf, commentedOn } from '../records/commentedOn';
import { commentView, threadOf } from '../records/comments';
import { likeItem } from '../records/itemWrites';
import { findList } from '../records/lists';
import { notify, notifyAll, notifyOfChange, notifyOfMentions } from '../records/messages';
import { addComment, copyReviewToItem, contentOf } from '../records/reviews';
import { mayLook, type VisibleWorld } from '../records/visible';
import { COMPANION } from '../seed/official';
import { announceInAsk } from './liveAsks';

const answer = (call: Call, comment: CommentRecord) => ({ comment: commentView(call.visible, comment) });

function found(call: Call, id = call.params.commentId) {
  const comment = call.visible.comments.get(id);
  if (!comment) throw new Problem('This comment does not exist.');
  return comment;
}

function own(call: Call, id?: string) {
  const comment = found(call, id);
  if (comment.author !== me(call)._id) throw new Problem('Only its author can change this comment.');
  return comment;
}

/**
 * Notifies users who are newly mentioned in a comment. Call this last, because it skips those who got another message
 * about the comment.
 */
function notifyMentioned(call: Call, comment: CommentRecord, before: string[] = []) {
  const { world } = call.service;
  const about = `comment/${comment._id}` as const;
  const isAboutComment = (message: MessageRecord) =>
    message.about === about || Object.values(message.about).includes(about);
  const informed = comment.mentions.filter((id) =>
    world.messagesBySenderAndReader.get(`${comment.author} ${id}`).some(isAboutComment),
  );
  const club = clubOf(call.visible, comment);
  notifyOfMentions(world, comment.mentions, [...before, ...informed], {
    from: comment.author,
    action: 'mention.ON_COMMENT',
    about,
    ...(club && { club }),
  });
}

const commentOn = (kind: Commented, param: string) => (call: Call & { body: { comment?: unknown } }) => {
  const { world } = call.service;
  const on = call.params[param] ?? '';
  const sent = record(call.body.comment);
  const [club] = ids([sent.club]);
  // Ignore generated lists, such as search results, because they aren't stored.
  const listId = kind === 'item' ? ids([sent.listId]).find((id) => world.lists.has(id)) : undefined;
  const list = listId ? findList(call.visible, listId) : undefined;
  // A comment on a title that was removed from the list would be visible to nobody.
  if (list && !list.items.includes(on)) throw new Problem('This title is no longer in the list.');
  // Everyone who can see a list can comment on its items, even if their owner's profile is private.
  const about = list ?? commentedOn(call.visible, kind, on);
  if (!about) throw new Problem('This was deleted, or it is private.');
  // For a comment on an item in a list, notify the list's owner. The item itself may be a catalog title, which has no
  // owner.
  const { owner } = list ?? about;
  const own = kind === 'item' && club ? world.items.get(on) : undefined;
  const comment =
    own?.userId === me(call)._id
      ? reviewInClub(world, me(call), own, club!, sent)
      : addComment(world, me(call), kind, on, sent, listId);
  notify(world, {
    from: me(call)._id,
    to: owner,
    action: 'comment.CREATE',
    about: `comment/${comment._id}`,
  });
  const suggestion = kind === 'suggestion' ? world.suggestions.get(on) : undefined;
  if (suggestion) {
    const ask = world.asks.get(suggestion.parentAsk);
    // Vesk, the built-in assistant, doesn't read notifications, so notify the asker instead.
    if (ask && suggestion.suggestedBy === COMPANION)
      notify(world, {
        from: me(call)._id,
        to: ask.owner,
        action: 'ask.COMMENT_ON_SUGGESTION',
        about: { ask: `ask/${ask._id}`, comment: `comment/${comment._id}` },
        additionalContent: 'commented on a recommendation for your ask',
      });
    const updateFor = (visible: VisibleWorld): AskUpdate => ({
      name: 'global.commentOnAskSuggestion',
      data: { comment: commentView(visible, comment), suggestion: suggestionView(visible, suggestion) },
    });
    announceInAsk(call.service, suggestion.parentAsk, updateFor, me(call)._id);
  }
  notifyMentioned(call, comment);
  return answer(call, comment);
};

const thread = (kind: Commented, param: string) => (call: Call) => {
  const on = call.params[param] ?? '';
  const found = threadOf(call.visible, kind, on);
  // If the user can't see an item itself, they can still see the comments on it in a list.
  return { comments: commentedOn(call.visible, kind, on) ? found : found.filter(({ listId }) => listId) };
};

const like = (on: boolean) => (call: Call) => {
  const comment = found(call);
  const { _id } = me(call);
  // Liking a review also likes its item. The app sends a second request for that, but it may get lost.
  const item = comment.isInsight ? call.visible.items.get(comment.on) : undefined;
  // For a review, `likeItem` notifies its author.
  if (!item)
    notifyOfChange(call.service.world, comment.likes.includes(_id), on, {
      from: _id,
      to: comment.author,
      action: 'comment.LIKE',
      about: `comment/${comment._id}`,
    });
  comment.likes = withMember(comment.likes, _id, on);
  if (item) likeItem(call.service.world, me(call), item, on);
  return answer(call, comment);
};

export const comments = family({
  'POST createCommentPath': commentOn('item', 'itemId'),
  'POST postCommentPath': commentOn('post', 'postId'),
  'POST commentOnDiscussionPath': commentOn('discussion', 'discussionId'),
  'POST listCommentPath': commentOn('list', 'listId'),
  'POST askCommentPath': commentOn('ask', 'askId'),
  'POST suggestionCommentPath': commentOn('suggestion', 'suggestionId'),
  'POST createListTipPath': (call) => {
    const { world } = call.service;
    const list = findList(call.visible, text(call.body.listId));
    const comment = addComment(world, me(call), 'listTip', text(call.body.itemId), record(call.body.comment), list._id);
    notifyMentioned(call, comment);
    return answer(call, comment);
  },
  'POST replyCommentPath': (call) => {
    const { world } = call.service;
    const answered = found(call);
    // A reply to a reply is stored as a reply to the top-level comment.
    const top = answered.commentType === 'reply' ? found(call, answered.on) : answered;
    // Users still find their own comments on subjects that were deleted, but nobody else would see the reply.
    if (!call.visible.seesPlaceOf(top)) throw new Problem('This was deleted, or it is private.');
    const sent = record(call.body.comment);
    const reply = addComment(world, me(call), 'reply', top._id, sent);
    const sibling = call.visible.comments.get(text(sent.answeredReply));
    const isUnnamed = sibling?.on === top._id && !reply.mentions.includes(sibling.author);
    // The app sends comments on a post as replies to its review, which may have been deleted since the post was loaded.
    const isOnPost = answered.isInsight && !sibling;
    // Users who have deleted their comment don't need to know about further replies to it.
    const answeredComments = [answered, ...(isUnnamed ? [sibling] : [])].filter(
      ({ archived }) => !archived || isOnPost,
    );
    const authors = answeredComments.map(({ author }) => author);
    notifyAll(world, authors, {
      from: me(call)._id,
      action: 'comment.REPLY',
      about: `comment/${reply._id}`,
    });
    notifyMentioned(call, reply);
    return answer(call, reply);
  },

  'GET commentsForItemPath': thread('item', 'itemId'),
  'GET commentsForListPath': thread('list', 'listId'),
  'GET commentsForAskPath': thread('ask', 'askId'),
  'GET commentsForSuggestionPath': thread('suggestion', 'suggestionId'),
  'GET userCommentsPath': (call) => {
    const author = call.visible.users.get(call.params.userId);
    const theirs = author && mayLook(me(call), author) ? call.visible.commentsByAuthor.get(author._id) : [];
    const shown = theirs.filter(({ archived }) => !archived);
    return { comments: shown.map((comment) => commentView(call.visible, comment)) };
  },
  'GET getCommentPath': (call) => answer(call, found(call)),

  'PUT updateCommentPath': (call) => {
    const comment = own(call, text(call.body.commentId));
    if (comment.archived) throw new Problem('This comment was deleted in the meantime.');
    const before = comment.mentions;
    assign(comment, {
      ...contentOf(call.service.world, record(call.body.fullComment)),
      lastUpdateDate: new Date().toISOString(),
    });
    notifyMentioned(call, comment, before);
    copyReviewToItem(call.service.world, comment);
    return answer(call, comment);
  },
  'PUT archiveCommentPath': (call) => {
    const comment = own(call);
    comment.archived = true;
    copyReviewToItem(call.service.world, comment);
    return answer(call, comment);
  },
  'PUT likeCommentPath': like(true),
  'PUT unlikeCommentPath': like(false),
});
