import type { User } from '@/core/types';
import { categoryValue } from './categoryValue';
import { groupPostedTo, type TrackedClub } from './groupProps';
import type { TrackedItem } from './itemProps';
import { originProps, type TrackingOrigin } from './originProps';
import { defaultProps, ownProps } from './userProps';

interface Post {
  _id?: string;
  owner?: string | User;
  club?: TrackedClub;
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

export const askProps = (ask: TrackedAsk | null | undefined, origin: TrackingOrigin) =>
  ask
    ? {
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
      }
    : {};

export type TrackedDiscussion = Post & { text?: string };

export function discussionProps(discussion?: TrackedDiscussion | null) {
  if (!discussion) return {};
  const { _id, text, owner, club } = discussion;
  return {
    ...ownProps(),
    'Discussion Title': text,
    'Discussion Id': _id,
    ...(owner && typeof owner === 'object' && { 'Author Handle': owner.handle, 'Author ID': owner._id }),
    ...groupPostedTo(club),
  };
}

export interface TrackedPost {
  itemInfo?: TrackedItem | null;
  club?: TrackedClub;
}

export function postProps(post: TrackedPost | null | undefined, origin: TrackingOrigin) {
  if (!post) return {};
  const { itemInfo, club } = post;
  const member = groupPostedTo(club)['Is Group Member'];
  return {
    ...originProps(origin),
    ...(itemInfo?.title && { Title: itemInfo.title }),
    ...(club && { 'Is Group Member': member }),
  };
}

export const commentProps = (comment?: { _id?: string; comment?: string } | null) =>
  comment ? { ...ownProps(), Comment: comment.comment, 'Comment Id': comment._id } : {};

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
  cohort?: string;
  test?: string;
  modalText?: string;
  /** Name of the event that reports a view of this card, if it isn't the usual one. */
  event?: string;
}

export const promoProps = (promo?: Promo | null) =>
  promo
    ? {
        'Promo Id': promo._id,
        'Promo Title': promo.title,
        'Promo Description': promo.description,
        'Promo CTA': promo.cta,
        'Promo Link': promo.link || promo.href,
        'Promo Category': promo.category,
        'Promo Video': promo._video || promo.video,
        'Item Title': promo.itemTitle,
        ...(promo.ioNumber && { 'IO Number': promo.ioNumber }),
      }
    : {};
