import { action, makeObservable, observableRef } from 'mobx';
import type { AppConfig, User } from '@/core/types';

/** Placeholder for `session.user` while nobody is signed in. */
export const NOBODY: User = { _id: 'DEFAULT_CURRENT' };

/** The signed-in user and the server's app settings. `user` is replaced, never mutated, so that observers notice. */
class Session {
  user: User = NOBODY;
  token: string | null = null;
  /** Null until the stored settings are loaded. */
  appConfig: AppConfig | null = null;
  /** Incremented on every sign-in and sign-out. Responses to requests from an earlier epoch must be ignored. */
  epoch = 0;

  constructor() {
    makeObservable(this, { user: observableRef, setUser: action });
  }

  get userId() {
    return this.user._id;
  }

  get signedIn() {
    return this.user._id !== NOBODY._id;
  }

  /**
   * Returns a function that checks whether the session is still the same. Create it before an `await`, and call it
   * afterward. Not needed for requests, because they don't call back once the session has ended.
   */
  createCheck() {
    const { epoch } = this;
    return () => epoch === this.epoch;
  }

  /** Wraps a callback so that it does nothing once the session has ended. For timers, dialogs and device APIs. */
  unlessEnded<Args extends unknown[]>(callback: (...args: Args) => unknown) {
    const isSameSession = this.createCheck();
    return (...args: Args): void => void (isSameSession() && callback(...args));
  }

  /** Starts a session. Call this before `setUser`, so that observers of the user can make requests. */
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
