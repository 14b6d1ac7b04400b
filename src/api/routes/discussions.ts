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
