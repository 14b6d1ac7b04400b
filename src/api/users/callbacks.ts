import type { Done, User } from '@/core/types';
import { ownStaleFilter } from '@/records/ownSettings';
import { people } from '@/records/tables';
import { accountState } from '@/session/accountState';
import { storedField } from '../callbacks';
import type { ReplyCallback } from '../CoreService';

/** Passes on the user of a reply. */
export function userField(done?: Done<User>): ReplyCallback<{ user: User }> {
  return ({ error, user }) => done?.(error, user);
}

/** Stores the users of a reply, then passes them on. Passes an empty list after an error. */
export function storedUsers(done?: Done<User[]>): ReplyCallback<{ users: User[] }> {
  return storedField(
    'users',
    (users: User[]) => people.upsertAll(users),
    (error, users) => done?.(error, users ?? []),
  );
}

/**
 * Counts updates of the signed-in user's record. If it has changed since a request was sent, the response may be
 * outdated.
 */
export const ownWrites = { count: 0 };

/**
 * For writes that return the signed-in user: stores the new record, then calls back. List cleared fields in `gone`,
 * since the response omits them and merging would keep the old values.
 */
export function storeOwnUser(done?: Done<User>, gone: string[] = []): ReplyCallback<{ user: User }> {
  const filterStale = ownStaleFilter();
  return ({ error, user }) => {
    if (!error && user) {
      ownWrites.count++;
      accountState.setCurrentUser({
        ...Object.fromEntries(gone.map((name) => [name, undefined])),
        ...filterStale(user),
      });
    }
    done?.(error, user);
  };
}
