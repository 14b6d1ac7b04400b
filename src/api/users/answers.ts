import type { Done, User } from '@/core/types';
import { takeOwnLater } from '@/records/ownSettings';
import { people } from '@/records/tables';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { taken } from '../answers';
import type { Answer } from '../CoreService';

/** Hands on the one person of a reply. */
export function answerUser(done?: Done<User>): Answer<{ user: User }> {
  return ({ error, user }) => done?.(error, user);
}

/** Hands on people, once the records have taken them in; after a failure, none. */
export function answerUsers(done?: Done<User[]>): Answer<{ users: User[] }> {
  return taken<User[]>('users', people.takeAll, (error, users) => done?.(error, users ?? []));
}

/** How often the service has taken a change of the user's record: what was asked before may be older. */
export const ownWrites = { count: 0 };

/**
 * For writes that answer with the signed-in user's fresh record: keeps it first, unless somebody else came. What is
 * `gone` from the record would stay here otherwise.
 */
export function keepUser(done?: Done<User>, gone: string[] = []): Answer<{ user: User }> {
  const sameSession = session.watch();
  const take = takeOwnLater();
  return ({ error, user }) => {
    if (!error && user && sameSession()) {
      ownWrites.count++;
      accountState.setCurrentUser({ ...Object.fromEntries(gone.map((name) => [name, undefined])), ...take(user) });
    }
    done?.(error, user);
  };
}
