import { action, makeObservable, observable } from 'mobx';
import type { Comment } from '@/core/types';
import { ownership } from '@/session/ownership';

const JUST_NOW_MS = 2 * 60 * 1000;

const time = (date?: string) => (date ? Date.parse(date) : Date.now());
const oldestFirst = (one: Comment, other: Comment) => time(one.createDate) - time(other.createDate);
const isMineAndNew = (comment?: Comment) =>
  !!comment && ownership.isCommentOwner(comment) && time(comment.lastUpdateDate) >= Date.now() - JUST_NOW_MS;

/** What is written about one thing. It knows the ids; the records are those of the store, so a change shows at once. */
export class ObservableCommentSection {
  private readonly commentIds = observable.set<string>();
  private readonly replyIds = observable.set<string>();

  constructor(
    readonly _id: string,
    private readonly records: ReadonlyMap<string, Comment>,
  ) {
    makeObservable(this, { update: action });
  }

  update(comment: Comment) {
    (comment.commentType === 'reply' ? this.replyIds : this.commentIds).add(comment._id);
  }

  /** Oldest first. What stands under a comment are its replies. */
  get comments(): Comment[] {
    const comments = this.visible(this.commentIds);
    return comments.length ? comments : this.replies;
  }

  get replies() {
    return this.visible(this.replyIds);
  }

  get commentsCount() {
    return this.visible(this.commentIds).length + this.replies.length;
  }

  /** How many of them are reviews. */
  get insightCount() {
    return this.visible(this.commentIds).filter(({ isInsight }) => isInsight).length;
  }

  get firstComment() {
    return this.comments[0] ?? null;
  }

  get latestComment() {
    return this.comments.at(-1) ?? null;
  }

  /** What the user wrote last, for as long as they may look for it. */
  get latestCommentFromMe() {
    return [this.latestComment, this.replies.at(-1)].find((comment) => isMineAndNew(comment ?? undefined)) ?? null;
  }

  private visible(ids: Iterable<string>) {
    const found = Array.from(ids, (id) => this.records.get(id));
    // Deleted ones stay, marked; what says nothing about that is no whole record.
    return found.filter((comment): comment is Comment => comment?.archived === false).sort(oldestFirst);
  }
}
