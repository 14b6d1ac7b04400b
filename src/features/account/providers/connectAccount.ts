import type { Done, Failure, User } from '@/core/types';
import { NoPersonError, type Provider } from '@/platform/identity';
import { session } from '@/session/session';
import { AuthManager } from '../AuthManager';
import { OVERTAKEN } from '../session/signingIn';

/** How a sign-in with an account elsewhere has ended. */
export type Outcome =
  | { end: 'signedIn' | 'linked'; user: User }
  | { end: 'cancelled' }
  /** Another sign-in has taken its place: there is nothing to say about this one. */
  | { end: 'overtaken' }
  /** The provider's sign-in failed. */
  | { end: 'failed'; error: unknown }
  /** It worked, but did not say who the user is. */
  | { end: 'nobody'; error: Error }
  /** The service did not take the account; `linking` when it was to be tied to the one that is signed in. */
  | { end: 'refused'; error?: Failure | null; linking: boolean };

type Settle = (outcome: Outcome) => void;

/** The service's answer to a new sign-in, with the session begun where it said yes. */
function signIn(provider: Provider, profile: object, settle: Settle) {
  AuthManager.createUser(provider, profile, (error, user, token) => {
    if (error === OVERTAKEN) return settle({ end: 'overtaken' });
    if (error || !user || !token) return settle({ end: 'refused', error, linking: false });
    void AuthManager.handleLogin(user, token).then(() => settle({ end: 'signedIn', user: session.user }));
  });
}

const way =
  <T extends object>(
    provider: Provider,
    connect: (
      onCancel: () => void,
      onProfile: (error: null, profile: T) => void,
      onError: (error: unknown) => void,
    ) => unknown,
    link: (profile: T, done: Done<User>) => void,
  ) =>
  (settle: Settle) => {
    const isSameSession = session.createCheck();
    void connect(
      () => settle({ end: 'cancelled' }),
      (_, profile) => {
        // Who has signed in another way meanwhile did not ask to tie this account to that one.
        if (!isSameSession()) return settle({ end: 'overtaken' });
        if (!session.signedIn) return signIn(provider, profile, settle);
        link(profile, (error, user) =>
          settle(error || !user ? { end: 'refused', error, linking: true } : { end: 'linked', user }),
        );
      },
      (error) => settle(error instanceof NoPersonError ? { end: 'nobody', error } : { end: 'failed', error }),
    );
  };

const WAYS: Record<Provider, (settle: Settle) => void> = {
  facebook: way('facebook', AuthManager.connectFacebook, AuthManager.updateUserWithFacebook),
  google: way('google', AuthManager.connectGoogle, AuthManager.updateUserWithGoogle),
  apple: way('apple', AuthManager.connectApple, AuthManager.updateUserWithApple),
};

/**
 * Asks the provider who the user is, then signs that account in, makes it, or ties it to the one that is signed in
 * already. Always settles. Call it straight from a press, or browsers block the provider's window.
 */
export const connectAccount = (provider: Provider) => new Promise<Outcome>(WAYS[provider]);
