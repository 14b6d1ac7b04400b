import type { Ask, Comment, Item, List, Suggestion } from '../types';

interface CommentOptions {
  item?: Item;
  /** The comment that is edited: its id and its record. */
  commentId?: string;
  comment?: Comment;
  /** The suggestion whose item gets the tip. */
  suggestion?: Suggestion;
  /** The calling screen's name, for analytics. */
  origin?: string;
  /** "tip" when the user writes a tip on the item. */
  context?: string;
  fromActionModal?: boolean;
  modalHeader?: string;
  /** The list that is commented on, or to which the item is being added. */
  list?: List;
  ask?: Ask;
  /** Runs when the comment is done. */
  callback?: (comment?: Comment) => void;
}

/** Opens the comment composer. */
export class CommentEvent {
  readonly item;
  readonly commentId;
  readonly comment;
  readonly suggestion;
  readonly origin;
  readonly context;
  readonly fromActionModal;
  readonly modalHeader;
  readonly list;
  readonly ask;
  readonly callback;

  constructor(options: CommentOptions) {
    this.item = options.item;
    this.commentId = options.commentId;
    this.comment = options.comment;
    this.suggestion = options.suggestion;
    this.origin = options.origin;
    this.context = options.context;
    this.fromActionModal = options.fromActionModal;
    this.modalHeader = options.modalHeader;
    this.list = options.list;
    this.ask = options.ask;
    this.callback = options.callback;
  }
}
