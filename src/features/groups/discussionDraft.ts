/** Under this name the device keeps what was begun for a group, until the service has it. */
export const discussionDraft = (clubId = '') => `discussion in ${clubId}`;
