import { AskService } from '@/api/AskService';
import { ClubsService } from '@/api/ClubsService';
import { CommentService } from '@/api/CommentService';
import { DiscussionService } from '@/api/DiscussionService';
import { ListService } from '@/api/ListService';
import type { Comment, Commented, Done } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import type { Table } from '@/records/Table';
import { discussions, groupPosts } from '@/records/tables';
import { session } from '@/session/session';

interface Target {
  kind: keyof Commented;
  load(id: string, done: Done<Comment[]>): void;
  post(id: string, comment: KVComment, done: Done<Comment>): void;
}

/** The thing comes with its comments: whoever shows both finds it among the records. */
function commentsOf<R extends { comments?: Comment[] }>(table: Table<R>, done: Done<Comment[]>): Done<R> {
  const take = table.takeLater();
  const sameSession = session.watch();
  return (error, thing) => {
    if (!error && thing && sameSession()) take(thing);
    done(error, thing?.comments);
  };
}

/** Where comments on each kind of thing are read and written; the first one given is the one commented on. */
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

/** The thing that a request or a route names, and how to comment on it. */
export function targetOf(commented: Commented) {
  const target = TARGETS.find(({ kind }) => commented[kind]);
  return target && { ...target, subject: commented[target.kind]! };
}
