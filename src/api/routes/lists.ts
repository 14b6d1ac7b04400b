/** Lists, who saw them, and bundles shared by key. */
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
