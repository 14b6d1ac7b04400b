/** Draft key of a group's unsent discussion. */
export const discussionDraft = (clubId = '') => `discussion in ${clubId}`;
