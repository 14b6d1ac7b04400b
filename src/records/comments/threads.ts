import { action, observable, onBecomeObserved, onBecomeUnobserved, type ObservableSet } from 'mobx';
import { idOf } from '@/core/refs';
import type { Comment, Done } from '@/core/types';
import { ownership } from '@/session/ownership';
import type { Change, Edit } from '../Entry';
import { comments } from '../tables';
import { updateAuthor } from '../updateAuthor';

/** How long a thread stays in memory after the last component stopped observing it. */
const EVICT_AFTER_MS = 1000;

type Found = readonly (Comment | null | undefined)[] | null | undefined;
export type UpsertComments = (found?: Found, subject?: string) => void;

interface Thread {
  ids: ObservableSet<string>;
  isObserved: boolean;
  timer?: ReturnType<typeof setTimeout>;
}

/** Returns the id of the record that a comment was written on. For a reply, that is the parent comment. */
export const subjectOf = (comment?: Comment) => {
  const on = comment?.commentedOnObject;
  return idOf(on);
};

/** Whether the comment that the user has opened through a link is this one or one of its replies. */
export const containsLinked = ({ _id, replies }: Comment, linkedId?: string) =>
  _id === linkedId || !!replies?.some((reply) => reply._id === linkedId);

/**
 * Returns the ids of the threads that a comment belongs to. A reply belongs to two: the thread of its parent comment,
 * and the thread of the parent's subject.
 */
function threadIdsOf(comment: Comment) {
  const on = subjectOf(comment);
  return [on, comment.commentType === 'reply' ? subjectOf(comments.get(on)) : undefined].filter(
    (id) => id !== undefined,
  );
}

function deferUpsertWithAuthor() {
  const upsert = comments.deferUpsert();
  return (copy: Comment) => {
    updateAuthor(copy);
    return upsert(copy);
  };
}

/** Indexes the stored comments by subject. Comments that are embedded in a subject's record may be missing here. */
class Threads {
  private readonly threads = observable.map<string, Thread>({}, { deep: false });
  /**
   * Ids of comments that are never evicted: those that the user changed in this session, so that an outdated copy that
   * arrives late can't undo the change, and those that were loaded with their whole thread. A card that scrolls back into
   * view would otherwise show only the comments that it was loaded with.
   */
  private readonly kept = new Set<string>();

  idsUnder = (subject: string): Iterable<string> => this.threads.get(subject)?.ids ?? [];

  /** Stores comments and their replies. If `subject` is given, also adds the comments to that record's thread. */
  upsert: UpsertComments = (found, subject) => this.addToThreads(found, subject, comments.upsert);

  /** Call before a request. The returned `upsert` skips comments that the user has changed since. */
  deferUpsert = (): UpsertComments => {
    const upsert = deferUpsertWithAuthor();
    return (found, subject) => this.addToThreads(found, subject, upsert);
  };

  /** Like `deferUpsert`, for whole threads. Their comments are never evicted. */
  deferKeep = (): UpsertComments => {
    const upsert = deferUpsertWithAuthor();
    return (found, subject) =>
      this.addToThreads(found, subject, (copy) => {
        this.kept.add(copy._id);
        return upsert(copy);
      });
  };

  private addToThreads = action((found: Found, subject: string | undefined, upsert: (copy: Comment) => Comment) => {
    for (const copy of Array.isArray(found) ? found : []) {
      if (!copy || typeof copy !== 'object') continue;
      const comment = upsert(copy);
      for (const place of new Set([...threadIdsOf(comment), ...(subject ? [subject] : [])])) {
        this.threadOf(place).ids.add(comment._id);
      }
      this.addToThreads(copy.replies, undefined, upsert);
    }
  });

  change = <T>(comment: Comment, how: Change<Comment, T>, done?: Done<T>) => {
    this.kept.add(comment._id);
    comments.change(comment, how, done);
  };

  /**
   * Applies an optimistic update that is part of another record's change. For example, removing an item's state and
   * rating also deletes its review. Pass the result to that change as `alsoSettle`, so that both are kept or rolled
   * back together.
   */
  applyOptimistically = (comment: Comment, edit: Edit<Comment>) => {
    this.kept.add(comment._id);
    return comments.applyOptimistically(comment, edit);
  };

  reset = action(() => {
    for (const { timer } of this.threads.values()) clearTimeout(timer);
    this.threads.clear();
    this.kept.clear();
  });

  private threadOf(subject: string) {
    const known = this.threads.get(subject);
    if (known) return known;
    const thread: Thread = { ids: observable.set<string>(), isObserved: false };
    onBecomeObserved(thread.ids, () => {
      thread.isObserved = true;
      clearTimeout(thread.timer);
    });
    onBecomeUnobserved(thread.ids, () => {
      thread.isObserved = false;
      thread.timer = setTimeout(() => this.evict(thread), EVICT_AFTER_MS);
    });
    this.threads.set(subject, thread);
    return thread;
  }

  /**
   * Evicts the comments of a thread, except the user's own, those that they changed, and those that another thread
   * still displays.
   */
  private evict = action((thread: Thread) => {
    for (const id of Array.from(thread.ids)) {
      const comment = comments.get(id);
      if (comment && (this.kept.has(id) || ownership.isCommentOwner(comment))) continue;
      thread.ids.delete(id);
      const isSeen = comment && threadIdsOf(comment).some((place) => this.threads.get(place)?.isObserved);
      if (!isSeen) comments.remove(id);
    }
  });
}

export const threads = new Threads();
