/** User groups. Not to be confused with clubs, which the UI calls groups. */
export const groupsRoutes = {
  groupsPath: '/api/groups',
  getGroupByIdPath: '/api/groups/basic/:groupId',
  addUserToGroupPath: '/api/groups/:groupId/add/:userId',
  inviteFollowersToGroupPath: '/api/groups/invite/followers/:groupId',
  getActiveGroupsPath: '/api/groups/active',
  getAllGroupsPath: '/api/groups/belongsto',
  deleteGroupPath: '/api/groups/delete/:groupId',
} as const;
