import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';

const FIELDS = ['followRequestsReceived', 'followRequestsSent', 'followers', 'following', 'referralSignups'] as const;

/**
 * Refetches the user's followers and follow requests, which others change while the app is running. Calls back on
 * failure as well.
 */
export function refreshStanding(then: () => void) {
  UserService.getUserById(session.userId, FIELDS.join(), null, (error, user) => {
    if (!error && user) {
      const fresh = FIELDS.flatMap((field) => (user[field] ? [[field, user[field]]] : []));
      accountState.setCurrentUser(Object.fromEntries(fresh) as Partial<User>);
    }
    then();
  });
}
