import { action, makeObservable, observable } from 'mobx';
import { CommentService } from '@/api/CommentService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Comment } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { session } from '@/session/session';
import { ObservableCommentSection } from './store/ObservableCommentSection';

/** Whatever can be written about. Its own comments may have come with it. */
export interface Subject {
  _id?: string;
  id?: string | number;
  comments?: (Comment | string)[];
  replies?: Comment[];
}

/** A comment, or what has changed of one. */
export type CommentChange = Partial<Comment> & Pick<Comment, '_id'>;

const keyOf = ({ _id, id }: Subject) => _id ?? (id === undefined ? '' : String(id));
const subjectKey = ({ commentedOnObject: on }: Partial<Comment>) => (typeof on === 'string' ? on : on?._id);

/** What is known of a comment, with what a newer copy of it says. A bare author's id never replaces their record. */
function merge(known: Comment | undefined, change: CommentChange): Comment {
  const author = typeof change.commentSourceUser === 'object' ? change.commentSourceUser : known?.commentSourceUser;
  return { ...known, ...change, commentSourceUser: author ?? change.commentSourceUser };
}

/** What people write, each comment once, and which of them stand under what. */
export class CommentStore {
  readonly commentsMap = observable.map<string, Comment>([], { deep: false });
  private readonly commentsGroupMap = new Map<string, ObservableCommentSection>();

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, { takeIn: action, reset: action });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  /** Takes in a comment with its replies, or a change of one. An id is looked up. */
  updateAndSetComment(comment: CommentChange | string) {
    if (typeof comment !== 'string') return this.takeIn([comment]);
    const sameSession = session.watch();
    CommentService.getComment(comment, (error, found) => {
      if (!error && found && sameSession()) this.takeIn([found]);
    });
  }

  /** The newest state of a comment that somebody holds a copy of. */
  getComment = <C extends CommentChange>(comment: C): C | Comment => this.commentsMap.get(comment._id) ?? comment;

  /** What stands under an item, a list, a comment and so on. What came with the thing itself is there at once. */
  getCommentSection(subject?: Subject | null): ObservableCommentSection {
    const key = subject ? keyOf(subject) : '';
    if (!subject || !key) return new ObservableCommentSection('', this.commentsMap);
    const known = this.commentsGroupMap.get(key);
    if (known) return known;
    const section = this.sectionOf(key);
    const embedded = [...(subject.comments ?? []), ...(subject.replies ?? [])];
    // A copy may be older than what the store holds.
    this.takeIn(embedded.filter((one): one is Comment => typeof one === 'object' && !this.commentsMap.has(one._id)));
    return section;
  }

  takeIn(comments: CommentChange[]) {
    for (const comment of comments) {
      if (!comment._id) continue;
      const record = merge(this.commentsMap.get(comment._id), comment);
      this.commentsMap.set(comment._id, record);
      this.file(record);
      this.takeIn(comment.replies ?? []);
    }
  }

  reset() {
    this.commentsMap.clear();
    this.commentsGroupMap.clear();
  }

  /** A reply counts under the comment that it answers, and under what that comment is on. */
  private file(comment: Comment) {
    const key = subjectKey(comment);
    if (!key) return;
    this.sectionOf(key).update(comment);
    const above = comment.commentType === 'reply' && subjectKey(this.commentsMap.get(key) ?? {});
    if (above) this.sectionOf(above).update(comment);
  }

  private sectionOf(key: string) {
    const section = this.commentsGroupMap.get(key) ?? new ObservableCommentSection(key, this.commentsMap);
    this.commentsGroupMap.set(key, section);
    return section;
  }
}
