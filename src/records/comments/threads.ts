import { action, observable, onBecomeObserved, onBecomeUnobserved, type ObservableSet } from 'mobx';
import type { Comment, Done } from '@/core/types';
import { ownership } from '@/session/ownership';
import type { Change, Edit } from '../Entry';
import { comments } from '../tables';

/** What nobody has looked at for so long is let go. */
const KEPT_MS = 1000;

type Found = readonly (Comment | null | undefined)[] | null | undefined;
export type TakeComments = (found?: Found, subject?: string) => void;

interface Thread {
  ids: ObservableSet<string>;
  isSeen: boolean;
  timer?: ReturnType<typeof setTimeout>;
}

/** The id of what a comment is on. */
export const subjectOf = (comment?: Comment) => {
  const on = comment?.commentedOnObject;
  return typeof on === 'string' ? on : on?._id;
};

/** A reply stands under the comment that it answers, and counts under what that one is on. */
function placesOf(comment: Comment) {
  const on = subjectOf(comment);
  return [on, comment.commentType === 'reply' ? subjectOf(comments.get(on)) : undefined].filter(
    (id) => id !== undefined,
  );
}

/** Which comments the service has sent by themselves, by what they stand under. Those that came with a thing are in its record. */
class Threads {
  private readonly threads = observable.map<string, Thread>({}, { deep: false });
  /** Changed by the user in this session: older copies are still about. */
  private readonly changed = new Set<string>();

  idsUnder = (subject: string): Iterable<string> => this.threads.get(subject)?.ids ?? [];

  /** Takes comments in, with their replies. They may also stand under something else than what they are on. */
  take: TakeComments = (found, subject) => this.file(found, subject, comments.take);

  /** The same for a question that goes out now: its answer says nothing new of what the user changes meanwhile. */
  takeLater = (): TakeComments => {
    const take = comments.takeLater();
    return (found, subject) => this.file(found, subject, take);
  };

  private file = action((found: Found, subject: string | undefined, take: (copy: Comment) => Comment) => {
    for (const copy of Array.isArray(found) ? found : []) {
      if (!copy || typeof copy !== 'object') continue;
      const comment = take(copy);
      for (const place of new Set([...placesOf(comment), ...(subject ? [subject] : [])])) {
        this.threadOf(place).ids.add(comment._id);
      }
      this.file(copy.replies, undefined, take);
    }
  });

  /** What the user does with a comment. */
  change = <T>(comment: Comment, how: Change<Comment, T>, done?: Done<T>) => {
    this.changed.add(comment._id);
    comments.change(comment, how, done);
  };

  /** Shows here what is changed through another record: the result goes into that change as `also`. */
  showing = (comment: Comment, edit: Edit<Comment>) => {
    this.changed.add(comment._id);
    return comments.showing(comment, edit);
  };

  reset = action(() => {
    for (const { timer } of this.threads.values()) clearTimeout(timer);
    this.threads.clear();
    this.changed.clear();
  });

  private threadOf(subject: string) {
    const known = this.threads.get(subject);
    if (known) return known;
    const thread: Thread = { ids: observable.set<string>(), isSeen: false };
    onBecomeObserved(thread.ids, () => {
      thread.isSeen = true;
      clearTimeout(thread.timer);
    });
    onBecomeUnobserved(thread.ids, () => {
      thread.isSeen = false;
      thread.timer = setTimeout(() => this.letGo(thread), KEPT_MS);
    });
    this.threads.set(subject, thread);
    return thread;
  }

  /** What the user wrote or changed stays, and so does what is still seen elsewhere. */
  private letGo = action((thread: Thread) => {
    for (const id of Array.from(thread.ids)) {
      const comment = comments.get(id);
      if (comment && (this.changed.has(id) || ownership.isCommentOwner(comment))) continue;
      thread.ids.delete(id);
      const isSeen = comment && placesOf(comment).some((place) => this.threads.get(place)?.isSeen);
      if (!isSeen) comments.forget(id);
    }
  });
}

export const threads = new Threads();
