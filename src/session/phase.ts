import { action, makeObservable, observable } from 'mobx';

/**
 * What the root component renders:
 * - `starting`: the startup sequence is running
 * - `signedOut`: nobody is signed in
 * - `signingIn`: signed in, but the sign-in screens stay open until they are finished
 * - `loading`: signed in, waiting for the user's items
 * - `setUp`: signed in, but the user hasn't chosen their interests yet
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
