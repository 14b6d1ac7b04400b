import { AskService } from '@/api/AskService';
import { ClubsService } from '@/api/ClubsService';
import { CommentService } from '@/api/CommentService';
import { DiscussionService } from '@/api/DiscussionService';
import { ListService } from '@/api/ListService';
import type { Comment, Commented, Done } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import type { Table } from '@/records/Table';
import { discussions, groupPosts } from '@/records/tables';

interface Target {
  kind: keyof Commented;
  load(id: string, done: Done<Comment[]>): void;
  post(id: string, comment: KVComment, done: Done<Comment>): void;
}

/**
 * Returns a callback for endpoints that return the subject with its comments. It stores the subject and passes on the
 * comments.
 */
function commentsOf<R extends { comments?: Comment[] }>(table: Table<R>, done: Done<Comment[]>): Done<R> {
  const upsert = table.deferUpsert();
  return (error, thing) => {
    if (!error && thing) upsert(thing);
    done(error, thing?.comments);
  };
}

/**
 * How to load and post comments for each type of subject. If a request contains several subjects, the first match wins.
 */
const TARGETS: Target[] = [
  { kind: 'item', load: CommentService.getCommentsForItem, post: CommentService.comment },
  { kind: 'list', load: CommentService.getCommentsForList, post: (...on) => ListService.commentOnList(...on) },
  {
    kind: 'suggestion',
    load: CommentService.getCommentsForSuggestion,
    post: (...on) => AskService.commentOnSuggestion(...on),
  },
  { kind: 'ask', load: CommentService.getCommentsForAsk, post: (...on) => AskService.commentOnAsk(...on) },
  {
    kind: 'discussion',
    load: (id, done) => DiscussionService.getDiscussionById(id, commentsOf(discussions, done)),
    post: (...on) => DiscussionService.commentOnDiscussion(...on),
  },
  {
    kind: 'post',
    load: (id, done) => ClubsService.getPostDetail(id, commentsOf(groupPosts, done)),
    post: (...on) => ClubsService.commentOnPost(...on),
  },
];

/** Returns the subject of a request or route, and how to load and post comments on it. */
export function targetOf(commented: Commented) {
  const target = TARGETS.find(({ kind }) => commented[kind]);
  return target && { ...target, subject: commented[target.kind]! };
}
