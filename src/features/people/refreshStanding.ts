import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';

const FIELDS = ['followRequestsReceived', 'followRequestsSent', 'followers', 'following', 'referralSignups'] as const;

/**
 * Refetches the lists of people in the user's record, such as followers and follow requests, which others can change.
 * Calls back on failure as well.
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
