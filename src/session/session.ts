import { action, makeObservable, observable } from 'mobx';
import type { AppConfig, User } from '@/core/types';

/** Stands for the user while nobody is signed in. */
export const NOBODY: User = { _id: 'DEFAULT_CURRENT' };

/**
 * Who is signed in, and the settings that the server gave the app. Everything may read it; only the session manager
 * changes it. `user` is replaced, never written into, so that what observes it is drawn again.
 */
class Session {
  user: User = NOBODY;
  token: string | null = null;
  /** Null until the stored settings have been read. */
  appConfig: AppConfig | null = null;
  /** Counts the sessions of this run. What answers after it has changed belongs to somebody else. */
  epoch = 0;

  constructor() {
    makeObservable(this, { user: observable.ref, setUser: action });
  }

  get userId() {
    return this.user._id;
  }

  get signedIn() {
    return this.user._id !== NOBODY._id;
  }

  /** Gives a test that turns false when another session begins or this one ends. */
  watch() {
    const { epoch } = this;
    return () => epoch === this.epoch;
  }

  /** A new session: the token goes first, so that whoever hears of the user can already make requests. */
  begin(token: string) {
    this.epoch++;
    this.token = token;
  }

  setUser(user: User) {
    this.user = user;
  }

  end() {
    this.epoch++;
    this.token = null;
    this.setUser(NOBODY);
  }
}

export const session = new Session();
