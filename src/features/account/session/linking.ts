import { UserService } from '@/api/UserService';
import type { Done, User } from '@/core/types';
import { identity, type Provider } from '@/platform/identity';
import type { Person } from '@/platform/idToken';
import type { AppleResult, FacebookProfile, GoogleResult } from '@/session/providerProfiles';
import { session } from '@/session/session';
import { sessionState } from '../sessionState';

type Failed = (error: unknown) => void;
type Profile<T> = (error: null, profile: T) => void;

const connect =
  <T>(provider: Provider, read: (person: Person) => T) =>
  async (onCancel: () => void, onProfile: Profile<T>, onError: Failed) => {
    let person: Person | null;
    try {
      person = await identity.signIn(provider);
    } catch (error) {
      return onError(error);
    }
    if (person) onProfile(null, read(person));
    else onCancel();
  };

/**
 * Links a Facebook, Google or Apple account to the signed-in user. The server requires an ID token (`proof`) that
 * confirms that the account is theirs.
 */
function link(fields: Partial<User>, proof: string | undefined, callback?: Done<User>) {
  if (!proof) return callback?.({ message: 'The sign-in was not confirmed. Please try again.' }, null);
  UserService.updateUser(fields, (error, user) => {
    // Store the fields that were sent, because the response may lack the ID token, which marks the account as
    // connected.
    if (!error) sessionState.setCurrentUser(fields);
    callback?.(error, user);
  });
}

export const linking = {
  connectFacebook: connect('facebook', ({ id, idToken, firstName, lastName, email, picture }): FacebookProfile => ({
    id,
    idToken,
    first_name: firstName,
    last_name: lastName,
    email,
    picture: { url: picture },
  })),
  connectGoogle: connect('google', ({ id, idToken, name, firstName, lastName, email, picture }): GoogleResult => ({
    idToken,
    user: { id, email, name, givenName: firstName, familyName: lastName, photo: picture },
  })),
  connectApple: connect('apple', ({ id, idToken, firstName, lastName, email }): AppleResult => ({
    user: id,
    fullName: { givenName: firstName, familyName: lastName },
    email,
    authorizationCode: idToken,
  })),

  updateUserWithFacebook(profile?: FacebookProfile | null, callback?: Done<User>) {
    if (!profile) return;
    const { id: facebookId, gender, idToken: facebookToken } = profile;
    link({ facebookId, facebookToken, ...(gender && { gender }) }, facebookToken, callback);
  },
  updateUserWithGoogle(result?: GoogleResult | null, callback?: Done<User>) {
    if (result) link({ googleId: result.user.id, googleToken: result.idToken }, result.idToken, callback);
  },
  updateUserWithApple(result?: AppleResult | null, callback?: Done<User>) {
    if (!result) return;
    link({ appleId: result.user, appleToken: result.authorizationCode }, result.authorizationCode, callback);
  },

  fbConnected: () => !!(session.user.facebookId && session.user.facebookToken),
  googleConnected: () => !!(session.user.googleId && session.user.googleToken),
  appleConnected: () => !!(session.user.appleId && session.user.appleToken),
};
