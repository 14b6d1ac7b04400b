import type { ReplyCallback } from '@/api/CoreService';
import { PreferenceService } from '@/api/PreferenceService';
import { FeedbackReport } from '@/core/models/FeedbackReport';
import { nameOf } from '@/core/nameOf';
import type { User } from '@/core/types';
import { session } from '@/session/session';
import { showMenuError } from './showMenu';

type Report = FeedbackReport | null;

/** Returns whether the id belongs to another user. Users can't mute or block themselves. */
export const isOther = (userId?: string | null) => !!userId && userId !== session.userId;

const told =
  (doing: string, done?: ReplyCallback): ReplyCallback =>
  (reply) => {
    showMenuError(doing, reply.error);
    done?.(reply);
  };

export const muting = {
  hidePost: (report?: Report, done?: ReplyCallback) =>
    PreferenceService.hidePost(report, told('hiding this post', done)),

  muteUser(report?: Report, done?: ReplyCallback) {
    if (!isOther(report?.reportedUser)) return;
    PreferenceService.muteUser(report, told(`muting ${nameOf(report?.user, 'this person')}`, done));
  },

  muteCategoryForUser(report?: Report, done?: ReplyCallback) {
    if (!isOther(report?.reportedUser)) return;
    PreferenceService.muteCategoryForUser(report, told(`muting ${nameOf(report?.user, 'this person')}`, done));
  },

  unmuteUser(user?: User | null, done?: ReplyCallback) {
    if (user) PreferenceService.unmuteUser(new FeedbackReport({ user }), done);
  },

  unmuteCategory(reportedCategory?: string | null, done?: ReplyCallback) {
    if (!reportedCategory) return;
    PreferenceService.unmuteCategory(new FeedbackReport({ reportedCategory, user: session.user }), done);
  },

  unmuteCategoryForUser(reportedCategory?: string | null, user?: User | null, done?: ReplyCallback) {
    if (!reportedCategory || !user) return;
    PreferenceService.unmuteCategoryForUser(new FeedbackReport({ user, reportedCategory }), done);
  },
};
