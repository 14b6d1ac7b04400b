import type { Done, Failure, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { field } from '../callbacks';
import { request, type ReplyCallback } from '../CoreService';
import { route } from '../route';
import { fieldQueue, userField, storedUsers } from './callbacks';

interface SignedIn {
  user: User;
  authToken: string;
}
type SignInDone = (error?: Failure | null, user?: User, authToken?: string) => void;

export const signIn = {
  /** Creates an account. Signs in instead if the user's Apple, Google or Facebook account is already registered. */
  createNewUser(user: Partial<User> & { password?: string }, done: SignInDone) {
    const body = { user: { ...user, timezoneOffset: new Date().getTimezoneOffset() }, createHandle: true };
    const callback: ReplyCallback<SignedIn> = ({ error, user: made, authToken }) => done(error, made, authToken);
    request.create(route('newUserPath'), body, callback, false);
  },

  loginUser(email: string, password: string, done: SignInDone) {
    const body = { email, password };
    request.post(route('loginUserPath'), body, (reply) => done(reply.error, reply.user, reply.authToken));
  },

  /** Ends a session on the server. The token may be that of an earlier session on this device. */
  signOut(authToken: string, done: Done<boolean>) {
    request.post(route('signOutPath'), { authToken }, field('success', done));
  },

  createGuestUser(done: ReplyCallback<SignedIn>) {
    request.post(route('createGuestUserPath'), {}, done);
  },

  /** Accepts one id or several, separated by commas. */
  getUsersFromFacebookIds(facebookIds: string, notifyFriends: boolean | undefined, done: Done<User[]>) {
    const url = route('getUsersFromFacebookIdsPath', {}, { notifyFriends: Boolean(notifyFriends) });
    request.post(url, { facebookIds, sourceUserId: session.userId }, storedUsers(done));
  },

  getUsersFromGoogleIds(googleIds: string, done: Done<User[]>) {
    request.post(route('getUsersFromGoogleIdsPath'), { googleIds }, storedUsers(done));
  },

  getUsersFromAppleIds(appleIds: string, done: Done<User[]>) {
    request.post(route('getUsersFromAppleIdsPath'), { appleIds }, storedUsers(done));
  },

  /** Emails a code for resetting the password. Calls back with a user record that contains only the id. */
  forgotPassword(email: string, done: Done<User>) {
    request.get(route('forgotPasswordPath', { email }), userField(done));
  },

  validateAuthCode(userId: string, authCode: string, done: Done<User>) {
    request.post(route('validateAuthCodePath', { userId }), { authCode }, userField(done));
  },

  updatePasswordWithCode(userId: string, authCode: string, password: string, done: Done<User>) {
    const url = route('updatePasswordWithCodePath', { userId });
    request.create(url, { authCode, password }, userField(done), false);
  },

  updatePassword(oldPassword: string, newPassword: string, done: Done<User>) {
    const url = route('updatePasswordPath', { userId: session.userId });
    request.create(url, { oldPassword, newPassword }, userField(done), false);
  },

  updateEmail(email: string, done: Done<User>) {
    const url = route('updateEmailPath', { userId: session.userId });
    fieldQueue('email', (next) =>
      request.post(url, { email }, ({ error, user }) => {
        if (!error) accountState.setCurrentUser({ email });
        next();
        done(error, user);
      }),
    );
  },
};
