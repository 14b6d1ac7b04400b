import type { Comment, Commented, Item } from '../types';

/** Opens the field for a comment or reply. */
export interface ComposeRequest extends Commented {
  /** Name of the property that contains the record being commented on. */
  type?: keyof Commented;
  replyingTo?: Comment;
  /** For a reply to a reply: the id of the comment that both belong to. */
  parent?: string;
  /** Lets the user attach an item. The caller then opens the field again with the item. */
  onAddAttachment?: (text: string) => void;
  /** The item that the user suggests in answer to an ask. */
  attachedItem?: Item | null;
  /** Initial text of the field, unless there is a draft. */
  placeholderText?: string;
}
