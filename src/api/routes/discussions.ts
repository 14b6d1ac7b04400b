import type { Discussion, NewDiscussion } from '@/core/types';
import type { EndpointsOf } from '../endpoints';
import type { Band, Cards } from './feed';

export const discussionsRoutes = {
  discussionsPath: '/api/discussions',
  createDiscussionPath: '/api/discussions/create',
  archiveDiscussionPath: '/api/discussions/delete/:discussionId',
  getDiscussionPath: '/api/discussions/:discussionId',
  likeDiscussionPath: '/api/discussions/like/:discussionId',
  unlikeDiscussionPath: '/api/discussions/unlike/:discussionId',
  feedDiscussionsForCategoryPath: '/api/discussions/my/feed/:category',
  discussionsForItemPath: '/api/discussions/list/:category/:thirdPartyId',
} as const;

interface OneDiscussion {
  response: { discussion: Discussion };
}
interface Like {
  response: { item: Discussion };
}

export type DiscussionEndpoints = EndpointsOf<
  typeof discussionsRoutes,
  {
    'POST createDiscussionPath': OneDiscussion & { body: { discussion: NewDiscussion & { owner: string } } };
    'GET getDiscussionPath': OneDiscussion;
    'DELETE archiveDiscussionPath': OneDiscussion;
    'PUT likeDiscussionPath': Like;
    'PUT unlikeDiscussionPath': Like;
    'GET feedDiscussionsForCategoryPath': Band<Discussion>;
    'GET discussionsForItemPath': { response: { discussions: Cards<Discussion> } };
  }
>;
