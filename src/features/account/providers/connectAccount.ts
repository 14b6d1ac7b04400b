import type { Done, Failure, User } from '@/core/types';
import { NoPersonError, type Provider } from '@/platform/identity';
import { session } from '@/session/session';
import { AuthManager } from '../AuthManager';
import { OVERTAKEN } from '../session/signingIn';

export type Outcome =
  | { end: 'signedIn' | 'linked'; user: User }
  | { end: 'cancelled' }
  /** Another sign-in has replaced this one, so there is nothing to report. */
  | { end: 'overtaken' }
  /** Signing in with the provider failed, for example because the connection was lost. */
  | { end: 'failed'; error: unknown }
  /** The provider didn't return the user's identity. */
  | { end: 'nobody'; error: Error }
  /**
   * The server rejected the account. `linking` tells whether the account should have been linked to the signed-in user.
   */
  | { end: 'refused'; error?: Failure | null; linking: boolean };

type Settle = (outcome: Outcome) => void;

/** Creates an account or signs in to the existing one, and begins the session. */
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
        // If the user has signed in with another method in the meantime, they didn't ask to link the accounts.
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
 * Signs the user in with a provider's account, creating a Korvanta account if necessary. If the user is already signed
 * in, links the provider's account to their Korvanta account instead. Always resolves. Call it directly from a press
 * handler, or browsers block the provider's window.
 */
export const connectAccount = (provider: Provider) => new Promise<Outcome>(WAYS[provider]);
