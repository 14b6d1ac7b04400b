import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import type { Done, Failure, User } from '@/core/types';
import {
  fromApple,
  fromFacebook,
  fromGoogle,
  type AppleResult,
  type FacebookProfile,
  type GoogleResult,
  type SignUp,
} from '@/session/providerProfiles';
import { session } from '@/session/session';
import { leaveUnfinishedSession, OVERTAKEN, signingIn, type SignedIn } from './signingIn';

interface Mechanism {
  read(profile: never): SignUp;
  /** Name of the field with the id of the user's Facebook, Google or Apple account. */
  id: 'facebookId' | 'googleId' | 'appleId';
  /** Name of the field with the ID token, which proves that the account belongs to the user. */
  proof: 'facebookToken' | 'googleToken' | 'appleToken';
  find(id: string, done: Done<User[]>): void;
}

const MECHANISMS: Record<string, Mechanism> = {
  [Constants.FACEBOOK]: {
    read: (profile: FacebookProfile) => fromFacebook(profile),
    id: 'facebookId',
    proof: 'facebookToken',
    find: (id, done) => UserService.getUsersFromFacebookIds(id, false, done),
  },
  [Constants.GOOGLE]: {
    read: (result: GoogleResult) => fromGoogle(result),
    id: 'googleId',
    proof: 'googleToken',
    find: (id, done) => UserService.getUsersFromGoogleIds(id, done),
  },
  [Constants.APPLE]: {
    read: (result: AppleResult) => fromApple(result),
    id: 'appleId',
    proof: 'appleToken',
    find: (id, done) => UserService.getUsersFromAppleIds(id, done),
  },
};

/**
 * Signs in with a Facebook, Google or Apple account. Creates a user if none is linked to that account. The caller
 * begins the session.
 */
function createByProvider({ read, id, proof, find }: Mechanism, profile: object, callback: SignedIn) {
  const { known, added } = read(profile as never);
  const providerId = known[id];
  if (!providerId || !known[proof]) return callback({ message: 'The sign-in was not confirmed.' }, null);
  leaveUnfinishedSession();
  const isSameSession = session.createCheck();
  find(providerId, (unknown, users) => {
    const record = !unknown && users?.length ? known : { ...known, ...added };
    UserService.createNewUser(record, (error, user, token) => {
      if (!isSameSession()) return callback(OVERTAKEN, null);
      // The ID token marks the account as connected. Add it, because the server doesn't return it.
      callback(error, user && { ...user, [id]: providerId, [proof]: known[proof] }, token);
    });
  });
}

type EmailDone = (user?: User | null, error?: Failure | null) => void;

/**
 * Creates an account and begins its session. Unlike other callbacks, this one receives the user first and the error
 * second.
 */
function createByEmail(data: Partial<User>, callback: EmailDone) {
  leaveUnfinishedSession();
  const isSameSession = session.createCheck();
  UserService.createNewUser(data, (error, user, token) => {
    if (!isSameSession()) return callback(null, OVERTAKEN);
    if (error || !user || !token) return callback(user, error);
    void signingIn.handleLogin(user, token).then(() => callback(user, error));
  });
}

/**
 * Creates an account from a provider's response or the email form. If the user has already signed up with that
 * provider, signs them in instead.
 */
export function createUser(mechanism: 'facebook' | 'google' | 'apple', data: object, callback?: SignedIn): void;
export function createUser(mechanism: 'email', data: object, callback?: EmailDone): void;
export function createUser(mechanism: string, data: object = {}, callback: SignedIn | EmailDone = () => {}) {
  const provider = MECHANISMS[mechanism];
  if (provider) createByProvider(provider, data, callback as SignedIn);
  else createByEmail(data, callback as EmailDone);
}
