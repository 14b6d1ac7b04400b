import type { Comment, Commented } from '../types';

/** Asks for the field in which a comment is written: on something, or in answer to a comment. */
export interface ComposeRequest extends Commented {
  /** The name under which the thing stands here. */
  type?: keyof Commented;
  replyingTo?: Comment;
  /** Of a reply that is answered: the comment under which both stand. */
  parent?: string;
}
