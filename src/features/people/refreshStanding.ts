import { AuthManager } from '@/features/account/AuthManager';

const FIELDS = ['followRequestsReceived', 'followRequestsSent', 'followers', 'following', 'referralSignups'];

/**
 * Refetches the lists of people in the user's record, such as followers and follow requests, which others can change.
 * Calls back on failure as well.
 */
export const refreshStanding = (then: () => void) =>
  AuthManager.refreshCurrentUserFields(FIELDS.join(), null, () => then());
