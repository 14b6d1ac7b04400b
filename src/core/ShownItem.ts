import type { Comment, Item, User } from './types';

/** An item with what a feed, a search or an advertiser adds to it. */
export interface ShownItem extends Item {
  sponsored?: boolean;
  /** Without "#". */
  hashtags?: string[];
  owner?: string | User;
  comments?: (string | (Comment & { commentId?: string }))[];
  /** Why it is suggested; the reason alone makes the post a suggestion. */
  reason?: string;
  /** Somebody has passed the post on, with a few words. */
  curated?: boolean;
  curator?: User;
  curateMessage?: string;
  /** It is shown because the user follows a hashtag. */
  isHashtagBased?: boolean;
  reasonHashtag?: { name?: string };
  /** Why Today has dealt it: the tab, the kind of reason, and the words, where "**" marks what stands out. */
  tab?: string;
  reasonType?: string;
  reasonText?: string;
}
