import type { Done, User } from '@/core/types';
import { ownStaleFilter } from '@/records/ownSettings';
import { people } from '@/records/tables';
import { accountState } from '@/session/accountState';
import { serialQueue } from '@/session/serialQueue';
import { session } from '@/session/session';
import { storedField } from '../callbacks';
import type { ReplyCallback } from '../CoreService';

/**
 * Queue for changes to the user's record. Changes to the same field are sent one after another, so that a slow one
 * can't overwrite a later one. The key is the field's name.
 */
export const fieldQueue = serialQueue();

export function userField(done?: Done<User>): ReplyCallback<{ user: User }> {
  return ({ error, user }) => done?.(error, user);
}

export function storedUsers(done?: Done<User[]>): ReplyCallback<{ users: User[] }> {
  return storedField(
    'users',
    (users: User[]) => people.upsertAll(users),
    (error, users) => done?.(error, users ?? []),
  );
}

/**
 * Call before a write that returns the signed-in user. The returned function stores the record from the response. Pass
 * the names of the fields that the request changes: other fields may have changed since, and a late response would
 * revert them. Pass the names of cleared fields as `gone`, because the response omits them.
 */
export function deferOwnUser(changed: string[], gone: string[] = []) {
  const filterStale = ownStaleFilter();
  const before = session.user;
  const isCurrent = (name: string) =>
    changed.includes(name) || session.user[name as keyof User] === before[name as keyof User];
  return (user: User) =>
    accountState.setCurrentUser({
      ...Object.fromEntries(gone.map((name) => [name, undefined])),
      ...Object.fromEntries(Object.entries(filterStale(user)).filter(([name]) => isCurrent(name))),
    });
}

/** Returns a callback that stores the signed-in user like `deferOwnUser`, then calls `done`. */
export function storeOwnUser(done: Done<User> | undefined, changed: string[], gone?: string[]) {
  return storedField('user', deferOwnUser(changed, gone), done);
}
