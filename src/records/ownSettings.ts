import { reaction } from 'mobx';
import type { Done, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import type { Change } from './Entry';
import { OwnRecord } from './OwnRecord';
import type { Refetch } from './refetch';

export type Settings = Pick<
  User,
  'isPrivate' | 'settings' | 'todaySettings' | 'disabledClubNotifications' | 'streamingDevices'
>;
export type ProfileText = Pick<User, 'firstName' | 'lastName' | 'description'>;

const readSettings = ({
  isPrivate,
  settings,
  todaySettings,
  disabledClubNotifications,
  streamingDevices,
}: User): Settings => ({
  isPrivate,
  settings,
  todaySettings,
  disabledClubNotifications,
  streamingDevices,
});
const readProfileText = ({ firstName, lastName, description }: User): ProfileText => ({
  firstName,
  lastName,
  description,
});

/** An editable part of the signed-in user's record, with optimistic updates. */
class OwnPart<R extends Partial<User>> {
  private readonly record: OwnRecord<R>;
  private owner = session.userId;

  constructor(
    key: string,
    private readonly read: (user: User) => R,
  ) {
    this.record = new OwnRecord<R>(key, () => read(session.user));
    reaction(
      () => session.user,
      (user) => {
        if (user._id === this.owner) return this.record.merge(read(user));
        this.owner = user._id;
        this.record.reset();
      },
    );
  }

  set refetch(refetch: Refetch<R>) {
    this.record.refetch = refetch;
  }

  get shown() {
    return this.record.shown;
  }

  change<T>(change: Change<R, T>, done?: Done<T>) {
    this.record.change(change, (error, result) => {
      if (!error) accountState.setCurrentUser(this.record.known);
      done?.(error, result);
    });
  }

  /**
   * Call before requesting the user's record. Pass the response to the returned function, which keeps it from
   * overwriting changes that the user has made in the meantime.
   */
  staleFilter() {
    const isOlder = this.record.trackChanges();
    return (user: User): User => (isOlder() ? { ...user, ...this.read(session.user) } : user);
  }
}

export const ownSettings = new OwnPart('settings', readSettings);
export const ownProfileText = new OwnPart('words', readProfileText);

/** Same as `staleFilter`, for all editable parts of the user's record. */
export function ownStaleFilter() {
  const [settings, words] = [ownSettings.staleFilter(), ownProfileText.staleFilter()];
  return (user: User) => settings(words(user));
}
