import type { Club, Discussion, Item, User } from '@/core/types';
import { together } from '../catalog/categories';
import type { DiscussionRecord } from '../data/types';
import { clubCard } from './clubs';
import { threadOf } from './comments';
import { anyItem } from './items';
import { chosen } from './titles';
import { card } from './users';
import type { VisibleWorld } from './visible';

const SHOWN = [
  '_id',
  'text',
  'category',
  'attachmentType',
  'mentions',
  'createDate',
  'lastUpdateDate',
  'archived',
] as const satisfies (keyof DiscussionRecord & keyof Discussion)[];

interface DiscussionView extends Discussion {
  categories: string[];
  club: Club | null;
  owner: User;
  attachment: Item | null;
}

export const discussionView = (world: VisibleWorld, discussion: DiscussionRecord): DiscussionView => ({
  ...chosen(discussion, SHOWN),
  likes: world.withoutBlockers(discussion.likes),
  id: discussion._id,
  categories: together(discussion.category),
  owner: card(world, discussion.owner),
  club: discussion.club ? clubCard(world, discussion.club) : null,
  attachment: discussion.attachment ? (anyItem(world, discussion.attachment) ?? null) : null,
  comments: threadOf(world, 'discussion', discussion._id),
});
