import type { User } from '@/core/types';
import { categoryValue } from './categoryValue';
import { groupPostedTo } from './groupProps';
import type { TrackingOrigin } from './originProps';
import { defaultProps, ownProps } from './userProps';

interface Post {
  _id?: string;
  owner?: string | User;
  club?: string | { _id?: string; name?: string } | null;
  reasonText?: string;
  reasonType?: string;
}

export interface TrackedAsk extends Post {
  askText?: string;
  categories?: string[];
  poll?: boolean;
  networkType?: string;
  community?: unknown;
}

/** What events tell about a question for recommendations. */
export const askProps = (ask: TrackedAsk, origin: TrackingOrigin) => ({
  ...defaultProps(ask.owner, origin),
  ...ownProps(),
  'Ask Id': ask._id,
  'Is Poll': ask.poll,
  Category: categoryValue(ask.categories),
  'Ask Title': ask.askText,
  Private: ask.networkType === 'users',
  'Author Relation': ask.community ? 'Community' : 'Followed',
  ...(ask.reasonText && { 'Rich Why': ask.reasonText }),
  ...(ask.reasonType && { 'Rich Why Type': ask.reasonType }),
  ...groupPostedTo(ask.club),
});

/** What events tell about a post in free words. */
export const discussionProps = ({ _id, text, owner, club }: Post & { text?: string }) => ({
  ...ownProps(),
  'Discussion Title': text,
  'Discussion Id': _id,
  ...(typeof owner === 'object' && { 'Author Handle': owner.handle, 'Author ID': owner._id }),
  ...groupPostedTo(club),
});

export interface Promo {
  _id?: string;
  title?: string;
  description?: string;
  cta?: string;
  link?: string;
  href?: string;
  category?: string;
  video?: string;
  _video?: string;
  itemTitle?: string;
  ioNumber?: string;
}

/** What events tell about a promotion. */
export const promoProps = (promo: Promo) => ({
  'Promo Id': promo._id,
  'Promo Title': promo.title,
  'Promo Description': promo.description,
  'Promo CTA': promo.cta,
  'Promo Link': promo.link || promo.href,
  'Promo Category': promo.category,
  'Promo Video': promo._video || promo.video,
  'Item Title': promo.itemTitle,
  ...(promo.ioNumber && { 'IO Number': promo.ioNumber }),
});
