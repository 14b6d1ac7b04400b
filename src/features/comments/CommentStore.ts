import { CommentService } from '@/api/CommentService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Comment } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { ObservableCommentSection } from '@/records/comments/ObservableCommentSection';
import { threads } from '@/records/comments/threads';
import { comments } from '@/records/tables';
import { oneByOne } from '@/session/oneByOne';

/** Whatever can be written about. Its own comments may have come with it, some as ids. */
export interface Subject {
  _id?: string;
  id?: string | number;
  comments?: (Comment | string)[];
  replies?: Comment[];
}

/** A line of somebody's activity: what it is about stands in its source. */
interface Entry {
  source?: (Subject & { commentedOnObject?: string | Commented; likeOn?: Subject }) | null;
}
type Commented = Subject & { commentedOnObject?: string | Subject };

/** A comment, or what has changed of one. */
export type CommentChange = Partial<Comment> & Pick<Comment, '_id'>;

const keyOf = ({ _id, id }: Subject) => _id ?? (id === undefined ? '' : String(id));
const asSubject = (on: string | Subject) => (typeof on === 'string' ? { _id: on } : on);

/** Of a feed's entry, what its comments are on; one level up when somebody has answered a comment. */
function subjectIn(thing: Subject & Entry): Subject {
  const { source } = thing;
  if (!source) return thing;
  const on = source.commentedOnObject;
  if (!on) return source.likeOn ?? source;
  return asSubject((typeof on === 'object' && on.commentedOnObject) || on);
}

/** What came with a thing, in either of two fields. */
const writtenOn = ({ comments, replies }: Subject) =>
  [comments, replies].flatMap((list: (Comment | string)[] | undefined) => (Array.isArray(list) ? list : []));

/** So many comments are fetched at a time when a thing names only their ids. */
const LANES = 4;

/** What people write. The records hold each comment once; this tells what stands under what, and fetches what is missing. */
export class CommentStore {
  private inLanes = oneByOne();
  private readonly asked = new Set<string>();

  constructor(readonly rootStore: RootStore) {
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  /** Takes in a comment with its replies, or a change of one. An id is looked up. */
  updateAndSetComment(comment: CommentChange | string) {
    if (typeof comment === 'string') CommentService.getComment(comment, () => {});
    else threads.take([comment]);
  }

  /** The newest state of a comment that somebody holds a copy of. */
  getComment = (comment: Comment): Comment => comments.of(comment);

  /** What stands under an item, a list, a comment and so on. Changes nothing. */
  getCommentSection(thing?: (Subject & Entry) | null): ObservableCommentSection {
    const subject = thing ? subjectIn(thing) : {};
    return new ObservableCommentSection(keyOf(subject), writtenOn(subject));
  }

  /** Keeps the comments that came with a thing, and fetches, once, those of which only the id came. */
  addCommentsFromItem(thing: Subject & Entry): ObservableCommentSection {
    const subject = subjectIn(thing);
    const copies = writtenOn(subject);
    // A copy may be older than the records.
    const unknown = copies.filter((copy) => !comments.get(typeof copy === 'string' ? copy : copy._id));
    threads.take(
      unknown.filter((copy) => typeof copy !== 'string'),
      keyOf(subject),
    );
    for (const id of unknown) if (typeof id === 'string') this.fetchOnce(id);
    return this.getCommentSection(thing);
  }

  reset() {
    threads.reset();
    this.asked.clear();
  }

  private fetchOnce(id: string) {
    if (this.asked.has(id)) return;
    const lane = this.asked.add(id).size % LANES;
    this.inLanes(String(lane), (next) => CommentService.getComment(id, next));
  }
}
