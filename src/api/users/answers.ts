import type { Done, User } from '@/core/types';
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

/** For writes that answer with the signed-in user's fresh record: keeps it first, unless somebody else came. */
export function keepUser(done?: Done<User>): Answer<{ user: User }> {
  const sameSession = session.watch();
  return ({ error, user }) => {
    if (!error && user && sameSession()) accountState.setCurrentUser(user);
    done?.(error, user);
  };
}
