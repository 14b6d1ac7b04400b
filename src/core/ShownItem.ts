import type { Comment, Item, User } from './types';

/** An item with fields added by a feed, a search or an advertiser. */
export interface ShownItem extends Item {
  sponsored?: boolean;
  /** Without "#". */
  hashtags?: string[];
  owner?: string | User;
  comments?: (string | (Comment & { commentId?: string }))[];
  /** Why the item is suggested. Missing if it isn't a suggestion. */
  reason?: string;
  /** Whether someone has shared the item with their own message. */
  curated?: boolean;
  curator?: User;
  curateMessage?: string;
  /** Whether the item is displayed because the user follows one of its hashtags. */
  isHashtagBased?: boolean;
  reasonHashtag?: { name?: string };
  tab?: string;
  /** The server's key for the reason why the Today tab displays the item. */
  reasonType?: string;
  /** Explains why the Today tab displays the item. Text between two "**" is bold. */
  reasonText?: string;
}
