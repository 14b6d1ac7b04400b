import type { Comment, Commented, Item } from '../types';

/** Asks for the field in which a comment is written: on something, or in answer to a comment. */
export interface ComposeRequest extends Commented {
  /** The name under which the thing stands here. */
  type?: keyof Commented;
  replyingTo?: Comment;
  /** Of a reply that is answered: the comment under which both stand. */
  parent?: string;
  /** Lets the user choose an item to go with the text; whoever gave it then asks anew, with the item. */
  onAddAttachment?: (text: string) => void;
  /** Answers the ask. */
  attachedItem?: Item | null;
  /** The text to begin with, where none was begun. */
  placeholderText?: string;
}
