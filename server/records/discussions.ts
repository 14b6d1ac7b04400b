import { together } from '../catalogue/categories';
import type { DiscussionRecord } from '../data/types';
import type { World } from '../data/World';
import { clubCard } from './clubs';
import { threadOf } from './comments';
import { anyItem } from './items';
import { card } from './users';

export const discussionView = (world: World, discussion: DiscussionRecord) => ({
  ...discussion,
  id: discussion._id,
  categories: together(discussion.category),
  owner: card(world, discussion.owner),
  club: discussion.club ? clubCard(world, discussion.club) : null,
  attachment: discussion.attachment ? anyItem(world, discussion.attachment) : null,
  comments: threadOf(world, 'discussion', discussion._id),
});
