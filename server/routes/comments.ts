import type { Commented, CommentRecord } from '../data/types';
import { withMember } from '../data/withMember';
import { type Call, me, type Routes } from '../http/Call';
import { Problem } from '../http/Problem';
import { record, text } from '../http/read';
import { suggestionView } from '../records/asks';
import { enterClub } from '../records/clubs';
import { commentView, threadOf } from '../records/comments';
import { notify } from '../records/messages';
import { addComment, showOnItem, wordsOf } from '../records/reviews';
import { announceInAsk } from './liveAsks';

const answer = (call: Call, comment: CommentRecord) => ({ comment: commentView(call.service.world, comment) });

function found(call: Call, id = call.params.commentId) {
  const comment = call.service.world.comments.get(id ?? '');
  if (!comment) throw new Problem('This comment does not exist.');
  return comment;
}

function own(call: Call, id?: string) {
  const comment = found(call, id);
  if (comment.author !== me(call)._id) throw new Problem('Only its author can change this comment.');
  return comment;
}

/** Whose it is, and in which group. */
function ownerOf(call: Call, kind: Commented, id: string) {
  const { items, lists, asks, discussions, suggestions } = call.service.world;
  if (kind === 'item' || kind === 'post') return { owner: items.get(id)?.userId, club: items.get(id)?.club };
  if (kind === 'suggestion') return { owner: suggestions.get(id)?.suggestedBy };
  return (
    { list: lists, ask: asks, discussion: discussions, reply: lists, listTip: lists }[kind].get(id) ?? {
      owner: undefined,
    }
  );
}

/** Writes a comment on something, and tells its owner. */
const commentOn = (kind: Commented, param: string) => (call: Call) => {
  const { world } = call.service;
  const on = call.params[param] ?? '';
  const about = ownerOf(call, kind, on) as { owner?: string; club?: string };
  if (!about.owner) throw new Problem('What you comment on does not exist.');
  if (about.club) enterClub(world, about.club, me(call));
  const comment = addComment(world, me(call), kind, on, record(call.body.comment));
  notify(world, {
    from: me(call)._id,
    to: about.owner,
    action: 'comment.CREATE',
    about: `comment/${comment._id}`,
    additionalContent: comment.comment,
  });
  const suggestion = kind === 'suggestion' ? world.suggestions.get(on) : undefined;
  if (suggestion) {
    const data = { ...answer(call, comment), suggestion: suggestionView(world, suggestion) };
    announceInAsk(call, suggestion.parentAsk, 'commentOnAskSuggestion', data);
  }
  return answer(call, comment);
};

const thread = (kind: Commented, param: string) => (call: Call) => ({
  comments: threadOf(call.service.world, kind, call.params[param] ?? ''),
});

const like = (on: boolean) => (call: Call) => {
  const comment = found(call);
  const { _id } = me(call);
  if (on && !comment.likes.includes(_id)) {
    notify(call.service.world, {
      from: _id,
      to: comment.author,
      action: 'comment.LIKE',
      about: `comment/${comment._id}`,
      additionalContent: comment.comment,
    });
  }
  comment.likes = withMember(comment.likes, _id, on);
  return answer(call, comment);
};

/** Comments, tips and replies. */
export const comments: Routes = {
  'POST createCommentPath': commentOn('item', 'itemId'),
  'POST postCommentPath': commentOn('post', 'postId'),
  'POST commentOnDiscussionPath': commentOn('discussion', 'discussionId'),
  'POST listCommentPath': commentOn('list', 'listId'),
  'POST /api/asks/:askId/comment': commentOn('ask', 'askId'),
  'POST /api/asks/suggestions/:suggestionId/comment': commentOn('suggestion', 'suggestionId'),
  'POST createListTipPath': (call) => {
    const comment = addComment(
      call.service.world,
      me(call),
      'listTip',
      text(call.body.itemId),
      record(call.body.comment),
      text(call.body.listId),
    );
    return answer(call, comment);
  },
  'POST replyCommentPath': (call) => {
    const { world } = call.service;
    const answered = found(call);
    // A reply to a reply stands under the same comment.
    const top = answered.commentType === 'reply' ? found(call, answered.on) : answered;
    const reply = addComment(world, me(call), 'reply', top._id, record(call.body.comment));
    notify(world, {
      from: me(call)._id,
      to: answered.author,
      action: 'comment.REPLY',
      about: `comment/${reply._id}`,
      additionalContent: reply.comment,
    });
    return answer(call, reply);
  },

  'GET commentsForItemPath': thread('item', 'itemId'),
  'GET commentsForListPath': thread('list', 'listId'),
  'GET commentsForAskPath': thread('ask', 'askId'),
  'GET commentsForSuggestionPath': thread('suggestion', 'suggestionId'),
  'GET userCommentsPath': (call) => {
    const own_ = call.service.world.comments.where(
      (comment) => comment.author === call.params.userId && !comment.archived,
    );
    return { comments: own_.map((comment) => commentView(call.service.world, comment)) };
  },
  'GET getCommentPath': (call) => answer(call, found(call)),

  'PUT updateCommentPath': (call) => {
    const comment = own(call, text(call.body.commentId));
    Object.assign(comment, wordsOf(record(call.body.fullComment)), { lastUpdateDate: new Date().toISOString() });
    showOnItem(call.service.world, comment);
    return answer(call, comment);
  },
  'PUT /api/comments/archive/:commentId': (call) => {
    const comment = own(call);
    comment.archived = true;
    showOnItem(call.service.world, comment);
    return answer(call, comment);
  },
  'PUT likeCommentPath': like(true),
  'PUT unlikeCommentPath': like(false),
};
