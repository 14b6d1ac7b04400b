import { AskService } from '@/api/AskService';
import { ClubsService } from '@/api/ClubsService';
import { CommentService } from '@/api/CommentService';
import { DiscussionService } from '@/api/DiscussionService';
import { ListService } from '@/api/ListService';
import type { Comment, Commented, Done } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';

interface Target {
  kind: keyof Commented;
  load(id: string, done: Done<Comment[]>): void;
  post(id: string, comment: KVComment, done: Done<Comment>): void;
}

const commentsOf =
  (done: Done<Comment[]>): Done<object> =>
  (error, thing) =>
    done(error, (thing as { comments?: Comment[] } | undefined)?.comments);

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
    load: (id, done) => DiscussionService.getDiscussionById(id, commentsOf(done)),
    post: (...on) => DiscussionService.commentOnDiscussion(...on),
  },
  {
    kind: 'post',
    load: (id, done) => ClubsService.getPostDetail(id, commentsOf(done)),
    post: (...on) => ClubsService.commentOnPost(...on),
  },
];

/** The thing that a request or a route names, and how to comment on it. */
export function targetOf(commented: Commented) {
  const target = TARGETS.find(({ kind }) => commented[kind]);
  return target && { ...target, subject: commented[target.kind]! };
}
