import type { Club, User } from '@/core/types';
import type { EndpointsOf } from '../endpoints';

/** Simple groups of friends, which have only a title and members. What the UI calls "groups" are clubs. */
export const groupsRoutes = {
  groupsPath: '/api/groups',
  getGroupByIdPath: '/api/groups/basic/:groupId',
  addUserToGroupPath: '/api/groups/:groupId/add/:userId',
  inviteFollowersToGroupPath: '/api/groups/invite/followers/:groupId',
  getActiveGroupsPath: '/api/groups/active',
  getAllGroupsPath: '/api/groups/belongsto',
  deleteGroupPath: '/api/groups/delete/:groupId',
} as const;

interface Group {
  response: { group: Club };
}
interface Groups {
  response: { groups: Club[] };
}

export type GroupEndpoints = EndpointsOf<
  typeof groupsRoutes,
  {
    'POST groupsPath': Group & { body: { group: { title: string; owner: string; autoFollow: boolean } } };
    'GET getGroupByIdPath': Group;
    'GET getActiveGroupsPath': Groups;
    'GET getAllGroupsPath': Groups;
    /** `user` is the user who was added. */
    'PUT addUserToGroupPath': { response: { group: Club; user: User } };
    'POST inviteFollowersToGroupPath': Group & { body: { followerIds: string[] } };
    'POST deleteGroupPath': Group;
  }
>;
