import type { Ask, Comment, Item, List, Suggestion } from '../types';

interface CommentOptions {
  item?: Item;
  /** Id of the comment to edit. */
  commentId?: string;
  comment?: Comment;
  /** The suggestion that the comment was posted on. */
  suggestion?: Suggestion;
  /** Name of the calling screen, for analytics. */
  origin?: string;
  /** "tip" if the user is writing a review. */
  context?: string;
  fromActionModal?: boolean;
  modalHeader?: string;
  /** The list that the comment was posted on, or that contains the item. */
  list?: List;
  ask?: Ask;
  callback?: (comment?: Comment) => void;
}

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
