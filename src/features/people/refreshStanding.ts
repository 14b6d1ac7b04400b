import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';

const FIELDS = ['followRequestsReceived', 'followRequestsSent', 'followers', 'following', 'referralSignups'] as const;

/**
 * Reads again who follows the user and who asks to: others change that while the app runs. Goes on with what is known
 * when the service can't be asked.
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
