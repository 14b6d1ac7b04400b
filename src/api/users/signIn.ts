import type { Done, Failure, User } from '@/core/types';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { request, type Answer } from '../CoreService';
import { route } from '../route';
import { answerUser, answerUsers } from './answers';

interface SignedIn {
  user: User;
  authToken: string;
}
type SignInDone = (error?: Failure | null, user?: User, authToken?: string) => void;

/** Making accounts, signing in, passwords and the e-mail address. */
export const signIn = {
  /** Makes an account. For a provider's account that is known already, it signs in. */
  createNewUser(user: Partial<User> & { password?: string }, done: SignInDone) {
    const body = { user: { ...user, timezoneOffset: new Date().getTimezoneOffset() }, createHandle: true };
    const answer: Answer<SignedIn> = ({ error, user: made, authToken }) => done(error, made, authToken);
    request.create(route('newUserPath'), body, answer, true);
  },

  loginUser(email: string, password: string, done: SignInDone) {
    const body = { email, password };
    request.post<SignedIn>(route('loginUserPath'), body, (reply) => done(reply.error, reply.user, reply.authToken));
  },

  createGuestUser(done: Answer<SignedIn>) {
    request.post(route('createGuestUserPath'), {}, done);
  },

  /** Takes one id, or several joined by ",". */
  getUsersFromFacebookIds(facebookIds: string, notifyFriends: boolean | undefined, done: Done<User[]>) {
    const url = route('getUsersFromFacebookIdsPath', {}, { notifyFriends: Boolean(notifyFriends) });
    request.post(url, { facebookIds, sourceUserId: session.userId }, answerUsers(done));
  },

  getUsersFromGoogleIds(googleIds: string, done: Done<User[]>) {
    request.post(route('getUsersFromGoogleIdsPath'), { googleIds }, answerUsers(done));
  },

  getUsersFromAppleIds(appleIds: string, done: Done<User[]>) {
    request.post(route('getUsersFromAppleIdsPath'), { appleIds }, answerUsers(done));
  },

  /** Has a code mailed, and answers with the id of the account that it is for. */
  forgotPassword(email: string, done: Done<User>) {
    request.get(route('forgotPasswordPath', { email }), answerUser(done));
  },

  validateAuthCode(userId: string, authCode: string, done: Done<User>) {
    request.post(route('validateAuthCodePath', { userId }), { authCode }, answerUser(done));
  },

  updatePasswordWithCode(userId: string, authCode: string, password: string, done: Done<User>) {
    request.post(route('updatePasswordWithCodePath', { userId }), { authCode, password }, answerUser(done));
  },

  updatePassword(oldPassword: string, newPassword: string, done: Done<User>) {
    const url = route('updatePasswordPath', { userId: session.userId });
    request.post(url, { oldPassword, newPassword }, answerUser(done));
  },

  updateEmail(email: string, done: Done<User>) {
    const sameSession = session.watch();
    const url = route('updateEmailPath', { userId: session.userId });
    request.post<{ user: User }>(url, { email }, ({ error, user }) => {
      if (!error && sameSession()) accountState.setCurrentUser({ email });
      done(error, user);
    });
  },
};
