import { CommentService } from '@/api/CommentService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { isRejection } from '@/core/messageOf';
import { idOf } from '@/core/refs';
import type { Comment, Failure } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { ObservableCommentSection } from '@/records/comments/ObservableCommentSection';
import { threads } from '@/records/comments/threads';
import { comments } from '@/records/tables';
import { serialQueue } from '@/session/serialQueue';

export interface Subject {
  _id?: string;
  id?: string | number;
  comments?: (Comment | string)[];
  replies?: Comment[];
}

/** A feed entry. `source` is the record that it is about. */
interface Entry {
  source?: (Subject & { commentedOnObject?: string | Commented; likeOn?: Subject }) | null;
}
type Commented = Subject & { commentedOnObject?: string | Subject };

type CommentChange = Partial<Comment> & Pick<Comment, '_id'>;

const keyOf = ({ _id, id }: Subject) => _id ?? (id === undefined ? '' : String(id));
const asSubject = (on: string | Subject) => (typeof on === 'string' ? { _id: on } : on);

/**
 * Returns the record to which the comments of a feed entry belong: for a like, the liked record; for a comment or
 * reply, the record that its thread is about. Returns `thing` itself if it isn't a feed entry.
 */
function subjectIn(thing: Subject & Entry): Subject {
  const { source } = thing;
  if (!source) return thing;
  const on = source.commentedOnObject;
  if (!on) return source.likeOn ?? source;
  return asSubject((typeof on === 'object' && on.commentedOnObject) || on);
}

const embeddedComments = ({ comments, replies }: Subject) =>
  [comments, replies].flatMap((list: (Comment | string)[] | undefined) => (Array.isArray(list) ? list : []));

/**
 * Maximum number of comments to fetch at the same time. If more are missing for an item in a list, its whole thread is
 * fetched instead.
 */
const MAX_PARALLEL = 4;

/** Finds the comments on a subject and fetches missing ones. The records themselves are in `records/`. */
export class CommentStore {
  private fetchQueue = serialQueue();
  private readonly requestedIds = new Set<string>();

  constructor(readonly rootStore: RootStore) {
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  /** Stores a comment or its changed fields. Fetches it if only the id is given. */
  updateAndSetComment(comment: CommentChange | string) {
    if (typeof comment === 'string') CommentService.getComment(comment, () => {});
    else threads.upsert([comment]);
  }

  getComment = (comment: Comment): Comment => comments.of(comment);

  /**
   * Pass the list if `thing` is one of its items, because comments written in a list are displayed only in that list.
   * Has no side effects, so it's safe to call while rendering.
   */
  getCommentSection(thing?: (Subject & Entry) | null, list?: Subject): ObservableCommentSection {
    const subject = thing ? subjectIn(thing) : {};
    return new ObservableCommentSection(keyOf(subject), embeddedComments(subject), list?._id);
  }

  /**
   * Stores the comments embedded in a subject, and fetches those for which only the id is given. Pass the list if `thing`
   * is one of its items.
   */
  addCommentsFromItem(thing: Subject & Entry, list?: Subject): ObservableCommentSection {
    const subject = subjectIn(thing);
    const copies = embeddedComments(subject);
    // Skip stored comments: the embedded copy may be older.
    const unknown = copies.filter((copy) => !comments.get(idOf(copy)));
    threads.upsert(
      unknown.filter((copy) => typeof copy !== 'string'),
      keyOf(subject),
    );
    const unknownIds = unknown.filter((copy) => typeof copy === 'string');
    if (list && unknownIds.length > MAX_PARALLEL) this.fetchThread(keyOf(subject), unknownIds);
    else for (const id of unknownIds) this.fetchOnce(id);
    const section = this.getCommentSection(thing, list);
    // A list's items don't include the ids of deleted comments, so refetch stored comments whose ids are missing.
    const missing = list
      ? section.getAllComments().filter(({ _id, archived }) => !archived && !copies.includes(_id))
      : [];
    for (const { _id } of missing) CommentService.getComment(_id, () => {});
    return section;
  }

  reset() {
    threads.reset();
    this.requestedIds.clear();
  }

  /** Fetches all comments on an item at once, and then those of `ids` that aren't in its thread, such as tips. */
  private fetchThread(itemId: string, ids: string[]) {
    if (this.requestedIds.has(itemId)) return;
    this.requestedIds.add(itemId);
    CommentService.getCommentsForItem(itemId, (error) => {
      this.requestedIds.delete(itemId);
      if (!error || isRejection(error)) for (const id of ids) if (!comments.get(id)) this.fetchOnce(id);
    });
  }

  private fetchOnce(id: string) {
    if (this.requestedIds.has(id)) return;
    const lane = this.requestedIds.add(id).size % MAX_PARALLEL;
    // Skip comments stored in the meantime: replies are loaded with their parent comment.
    this.fetchQueue(String(lane), (next) => {
      const end = (error?: Failure | null) => {
        // The comment may be needed again: after a network error, or once its thread has been evicted.
        if (!error || !isRejection(error)) this.requestedIds.delete(id);
        next();
      };
      if (comments.get(id)) end();
      else CommentService.getComment(id, end);
    });
  }
}
