import type { Comment } from '@/core/types';
import { ownership } from '@/session/ownership';
import { authorIdOf } from '../knownPeople';
import { comments } from '../tables';
import { UserManager } from '../UserManager';
import { subjectOf, threads } from './threads';

const JUST_NOW_MS = 2 * 60 * 1000;

const time = (date?: string) => (date ? Date.parse(date) : Date.now());
const oldestFirst = (one: Comment, other: Comment) => time(one.createDate) - time(other.createDate);
const isMineAndNew = (comment?: Comment | null) =>
  !!comment && ownership.isCommentOwner(comment) && time(comment.lastUpdateDate) >= Date.now() - JUST_NOW_MS;

const isReply = ({ commentType }: Comment) => commentType === 'reply';

/** Deleted, or written by somebody whom the user has blocked. */
const isGone = (comment: Comment) => !!comment.archived || UserManager.hasBlocked(authorIdOf(comment) ?? '');
/** Oldest first. A record that says nothing about whether it was deleted is no whole one. */
const visibleOf = (all: Comment[]) =>
  all.filter((comment) => comment.archived === false && !isGone(comment)).sort(oldestFirst);

/** Comments with the answers that came with them. Of some the service names only the id. */
const withReplies = (copies: readonly (Comment | string)[] = []): (Comment | undefined)[] =>
  copies
    .filter(Boolean)
    .flatMap((copy) => (typeof copy === 'string' ? comments.get(copy) : [copy, ...withReplies(copy.replies)]));

/**
 * What is written about one thing: what came with it, and what has come since. Looking changes nothing, and each value
 * is worked out anew, so whoever draws it sees every change.
 */
export class ObservableCommentSection {
  constructor(
    readonly _id: string,
    /** What came with the thing itself. It may be older than the records. */
    private readonly copies: readonly (Comment | string)[] = [],
  ) {}

  /** Deleted ones too, marked. */
  getAllComments(): Comment[] {
    const since = Array.from(threads.idsUnder(this._id), (id) => comments.get(id));
    const found = [...withReplies(this.copies), ...since].filter((comment) => !!comment);
    return Array.from(new Map(found.map((comment) => [comment._id, comments.of(comment)])).values());
  }

  /** Oldest first. What stands under a comment are its replies; when it is gone, others' words stay, by themselves. */
  get comments(): Comment[] {
    const all = this.getAllComments();
    const gone = new Set(all.filter(isGone).map(({ _id }) => _id));
    const visible = visibleOf(all);
    const first = visible.filter((comment) => !isReply(comment) || gone.has(subjectOf(comment) ?? ''));
    return first.length ? first : visible;
  }

  /** What the author of a post says about its item. */
  get review() {
    return this.getAllComments().findLast(({ isInsight, archived }) => isInsight && !archived);
  }

  get replies() {
    return this.visible.filter(isReply);
  }

  get commentsCount() {
    return this.visible.length;
  }

  /** How many of them are reviews. */
  get insightCount() {
    return this.visible.filter((comment) => comment.isInsight && !isReply(comment)).length;
  }

  get firstComment() {
    return this.comments[0] ?? null;
  }

  get latestComment() {
    return this.comments.at(-1) ?? null;
  }

  /** What the user wrote last, for as long as they may look for it. */
  get latestCommentFromMe() {
    return [this.latestComment, this.replies.at(-1)].find(isMineAndNew) ?? null;
  }

  private get visible() {
    return visibleOf(this.getAllComments());
  }
}
