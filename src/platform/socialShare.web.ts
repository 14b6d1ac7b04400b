import type { SocialShare } from './socialShare';

/** Not available: a page can't reach into other apps. */
export const socialShare: SocialShare = {
  canShare: async () => false,
  share: async () => false,
};
