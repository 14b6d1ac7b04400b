import { action, makeObservable, observable } from 'mobx';

/**
 * Where the app stands. The root component draws from it:
 * - `starting`: the start-up sequence runs
 * - `signedOut`: nobody is signed in
 * - `signingIn`: somebody signed in on the signed-out screens, which stay until they have finished
 * - `loading`: signed in, the user's items are on their way
 * - `setUp`: signed in, but the account still needs its interests
 * - `main`: the tabs
 */
export type Phase = 'starting' | 'signedOut' | 'signingIn' | 'loading' | 'setUp' | 'main';

class SessionPhase {
  current: Phase = 'starting';

  constructor() {
    makeObservable(this, { current: observable, enter: action });
  }

  enter(next: Phase) {
    this.current = next;
  }
}

export const phase = new SessionPhase();
