import { reaction } from 'mobx';
import type { Done, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import type { Change } from './Entry';
import type { LookAgain } from './lookAgain';
import { OwnRecord } from './OwnRecord';

/** What the user switches on and off, as the service keeps it in their record. */
export type Settings = Pick<User, 'isPrivate' | 'settings' | 'todaySettings' | 'disabledClubNotifications'>;
/** Who they say they are. */
export type Words = Pick<User, 'firstName' | 'lastName' | 'description'>;

const readSettings = ({ isPrivate, settings, todaySettings, disabledClubNotifications }: User): Settings => ({
  isPrivate,
  settings,
  todaySettings,
  disabledClubNotifications,
});
const readWords = ({ firstName, lastName, description }: User): Words => ({ firstName, lastName, description });

/** A part of the signed-in user's record. What they change shows at once, goes out in turn, and is taken back when refused. */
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
        if (user._id === this.owner) return this.record.hear(read(user));
        this.owner = user._id;
        this.record.reset();
      },
    );
  }

  set look(look: LookAgain<R>) {
    this.record.look = look;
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

  /** For a question about the user's record that goes out now: gives what takes older fields out of the answer. */
  takeLater() {
    const isOlder = this.record.watch();
    return (user: User): User => (isOlder() ? { ...user, ...this.read(session.user) } : user);
  }
}

export const ownSettings = new OwnPart('settings', readSettings);
export const ownWords = new OwnPart('words', readWords);

/** The same for all of the record that the user changes in this way. */
export function takeOwnLater() {
  const [settings, words] = [ownSettings.takeLater(), ownWords.takeLater()];
  return (user: User) => settings(words(user));
}
