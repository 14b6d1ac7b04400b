import type { Comment, Item, User } from './types';

/** An item with fields added by a feed, a search or an advertiser. */
export interface ShownItem extends Item {
  sponsored?: boolean;
  /** Without "#". */
  hashtags?: string[];
  owner?: string | User;
  comments?: (string | (Comment & { commentId?: string }))[];
  /** Why the post is suggested. Missing if it isn't a suggestion. */
  reason?: string;
  /** Whether another user has shared the post with their own message. */
  curated?: boolean;
  curator?: User;
  curateMessage?: string;
  /** Whether it is shown because the user follows a hashtag. */
  isHashtagBased?: boolean;
  reasonHashtag?: { name?: string };
  /** Why Today shows it: the tab, the type of reason and its text, with "**" around bold words. */
  tab?: string;
  reasonType?: string;
  reasonText?: string;
}
