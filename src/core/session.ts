import { makeObservable, observable } from 'mobx';
import type { User } from './types';

/** Stands for the user while nobody is signed in. */
export const NOBODY: User = { _id: 'DEFAULT_CURRENT' };

/**
 * Who is signed in. Everything may read it; only the session manager changes it.
 * `user` is replaced, never written into, so that what observes it is drawn again.
 */
class Session {
  user: User = NOBODY;
  token: string | null = null;
  /** Counts the sessions of this run. What answers after it has changed belongs to somebody else. */
  epoch = 0;

  constructor() {
    makeObservable(this, { user: observable.ref });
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
}

export const session = new Session();
