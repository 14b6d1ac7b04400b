import type { Comment, Item, List, User } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import type { EndpointsOf } from '../endpoints';

export const listsRoutes = {
  listsPath: '/api/lists',
  listLikePath: '/api/lists/like/:listId',
  listUnlikePath: '/api/lists/unlike/:listId',
  listFollowList: '/api/lists/follow/:listId',
  listUnfollowList: '/api/lists/unfollow/:listId',
  listSendToFollowerPath: '/api/lists/sendto/followers/:listId',
  listByIdPath: '/api/lists/:listId',
  listCommentPath: '/api/lists/:listId/comment',
  listIncludeUsersPath: '/api/lists/includeUsers/:listId',
  listExcludeUsersPath: '/api/lists/excludeUsers/:listId',
  listInviteUserToCustomPath: '/api/lists/inviteUserToCustomList/:listId',
  listViewsPath: '/api/views/:listId',
  askViewsPath: '/api/views/:askId',
  getBundleShareKey: '/api/sharelists/bundle/sharekey',
  getSharedBundle: '/api/sharelists/bundle/:shareKey?all=true',
} as const;

interface ListResponse {
  list: List;
}

export type ListEndpoints = EndpointsOf<
  typeof listsRoutes,
  {
    'GET listByIdPath': { query: 'fields' | 'populate'; response: ListResponse };
    'POST listsPath': { body: { list: Partial<List>; items?: Item[] }; response: ListResponse };
    'PUT listByIdPath': { body: { list: Partial<List> }; response: ListResponse };
    'PUT listLikePath': { body: { userId: string }; response: ListResponse };
    'PUT listUnlikePath': { body: { userId: string }; response: ListResponse };
    'PUT listFollowList': { body: { userId: string }; response: ListResponse };
    'PUT listUnfollowList': { body: { userId: string }; response: ListResponse };
    'POST listSendToFollowerPath': { body: { followerIds: string[] }; response: ListResponse };
    'POST listCommentPath': { body: { comment: KVComment }; response: { comment: Comment } };
    /** `includedUsers` and `excludedUsers` are ids separated by commas. */
    'PUT listIncludeUsersPath': { body: { includedUsers: string }; response: ListResponse };
    'PUT listExcludeUsersPath': { body: { excludedUsers: string }; response: ListResponse };
    'PUT listInviteUserToCustomPath': { query: 'userId' | 'invitedByUserId'; response: ListResponse };
    'GET listViewsPath': { response: { views: number } };
    'GET askViewsPath': { response: { views: number } };
    'POST getBundleShareKey': {
      body: { title: string; items: { thirdPartyId?: string | number; category?: string }[]; owner: string };
      response: { shareKey: string };
    };
    'GET getSharedBundle': { response: { list: { title: string; items: Item[]; owner: User } } };
  }
>;
