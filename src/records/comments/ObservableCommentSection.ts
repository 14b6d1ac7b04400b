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

const isGone = (comment: Comment) => !!comment.archived || UserManager.hasBlocked(authorIdOf(comment) ?? '');
/** Returns the comments to display, oldest first. Skips partial records, which have no `archived` field. */
const visibleOf = (all: Comment[]) =>
  all.filter((comment) => comment.archived === false && !isGone(comment)).sort(oldestFirst);

/** Flattens comments and their replies. The server sends some of them as ids only. */
const withReplies = (copies: readonly (Comment | string)[] = []): (Comment | undefined)[] =>
  copies
    .filter(Boolean)
    .flatMap((copy) => (typeof copy === 'string' ? comments.get(copy) : [copy, ...withReplies(copy.replies)]));

/** Returns the comments that `threads` has indexed for a subject. */
const loadedOn = (subject: string) => Array.from(threads.idsUnder(subject), (id) => comments.get(id));

/**
 * The comments on one subject: those that were embedded in its record, plus those that were loaded later. Nothing is
 * cached, so observers see every change.
 */
export class ObservableCommentSection {
  constructor(
    readonly _id: string,
    /** Comments embedded in the subject. They may be older than the stored ones. */
    private readonly copies: readonly (Comment | string)[] = [],
    /** The list in which the subject is displayed. Comments written in other lists are left out. */
    private readonly listId?: string,
  ) {}

  /** Includes deleted comments. */
  getAllComments(): Comment[] {
    const found = new Map<string, Comment>();
    const add = (some: (Comment | undefined)[]) => {
      for (const comment of some) {
        if (!comment) continue;
        const isNew = !found.has(comment._id);
        found.set(comment._id, comments.of(comment));
        // Replies may have been loaded separately from a comment that was embedded in its subject. Such replies are
        // stored only in the comment's own thread, so add them here.
        if (isNew) add(loadedOn(comment._id).filter((reply) => reply && isReply(reply)));
      }
    };
    const isHere = (copy?: Comment | string) =>
      this.isWrittenHere(typeof copy === 'string' ? comments.get(copy) : copy);
    add([...withReplies(this.copies.filter(isHere)), ...loadedOn(this._id).filter(isHere)]);
    return Array.from(found.values());
  }

  private isWrittenHere(comment?: Comment) {
    // Replies have no `listId`, so use that of the comment they answer.
    const isNested = !!comment && isReply(comment) && subjectOf(comment) !== this._id;
    const listId = (isNested ? comments.get(subjectOf(comment)) : comment)?.listId;
    return !listId || listId === this.listId;
  }

  /**
   * The top-level comments, oldest first. If there are none, the replies. A reply counts as top-level if its parent was
   * deleted or is by a blocked user.
   */
  get comments(): Comment[] {
    const all = this.getAllComments();
    const gone = new Set(all.filter(isGone).map(({ _id }) => _id));
    const visible = visibleOf(all);
    const first = visible.filter((comment) => !isReply(comment) || gone.has(subjectOf(comment) ?? ''));
    return first.length ? first : visible;
  }

  get review() {
    return this.getAllComments().findLast(({ isInsight, archived }) => isInsight && !archived);
  }

  get replies() {
    return this.visible.filter(isReply);
  }

  get commentsCount() {
    return this.visible.length;
  }

  get insightCount() {
    return this.visible.filter((comment) => comment.isInsight && !isReply(comment)).length;
  }

  get firstComment() {
    return this.comments[0] ?? null;
  }

  get latestComment() {
    return this.comments.at(-1) ?? null;
  }

  /** The latest comment or reply, if the user wrote or edited it within the last two minutes. */
  get latestCommentFromMe() {
    return [this.latestComment, this.replies.at(-1)].find(isMineAndNew) ?? null;
  }

  private get visible() {
    return visibleOf(this.getAllComments());
  }
}
