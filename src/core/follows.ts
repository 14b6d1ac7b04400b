import { observable } from 'mobx';

/** Whom the signed-in user follows, and whom they have asked to. The user manager keeps both sets. */
export const follows = {
  followed: observable.set<string>(),
  requested: observable.set<string>(),
};
