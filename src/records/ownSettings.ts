import { reaction } from 'mobx';
import type { Done, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import type { Change } from './Entry';
import type { LookAgain } from './lookAgain';
import { OwnRecord } from './OwnRecord';

/** What the user switches on and off, as the service keeps it in their record. */
export type Settings = Pick<User, 'isPrivate' | 'settings' | 'todaySettings' | 'disabledClubNotifications'>;

const read = ({ isPrivate, settings, todaySettings, disabledClubNotifications }: User): Settings => ({
  isPrivate,
  settings,
  todaySettings,
  disabledClubNotifications,
});

const record = new OwnRecord<Settings>('settings', () => read(session.user));

let owner = session.userId;
reaction(
  () => session.user,
  (user) => {
    if (user._id === owner) return record.hear(read(user));
    owner = user._id;
    record.reset();
  },
);

/** The signed-in user's settings. What they switch shows at once, goes out in turn, and is taken back when refused. */
export const ownSettings = {
  set look(look: LookAgain<Settings>) {
    record.look = look;
  },

  get shown() {
    return record.shown;
  },

  change<T>(change: Change<Settings, T>, done?: Done<T>) {
    record.change(change, (error, result) => {
      if (!error) accountState.setCurrentUser(record.known);
      done?.(error, result);
    });
  },

  /** For a question about the user's record that goes out now: gives what takes older settings out of the answer. */
  takeLater() {
    const isOlder = record.watch();
    return (user: User): User => (isOlder() ? { ...user, ...read(session.user) } : user);
  },
};
