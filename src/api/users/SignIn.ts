import type { Done, Failure, User } from '@/core/types';
import { people } from '@/records/tables';
import { accountState } from '@/session/accountState';
import { session } from '@/session/session';
import { taken } from '../answers';
import { type Answer, CoreService } from '../CoreService';
import { route } from '../route';

interface SignedIn {
  user: User;
  authToken: string;
}
type SignInDone = (error?: Failure | null, user?: User, authToken?: string) => void;

/** Making accounts, signing in, passwords and the e-mail address. */
export class SignIn extends CoreService {
  /** Makes an account. For a provider's account that is known already, it signs in. */
  createNewUser(user: Partial<User> & { password?: string }, done: SignInDone) {
    const body = { user: { ...user, timezoneOffset: new Date().getTimezoneOffset() }, createHandle: true };
    this.post<SignedIn>(route('newUserPath'), body, (reply) => done(reply.error, reply.user, reply.authToken));
  }

  loginUser(email: string, password: string, done: SignInDone) {
    const body = { email, password };
    this.post<SignedIn>(route('loginUserPath'), body, (reply) => done(reply.error, reply.user, reply.authToken));
  }

  createGuestUser(done: Answer<SignedIn>) {
    this.post(route('createGuestUserPath'), {}, done);
  }

  /** Takes one id, or several joined by ",". */
  getUsersFromFacebookIds(facebookIds: string, notifyFriends: boolean | undefined, done: Done<User[]>) {
    const url = route('getUsersFromFacebookIdsPath', {}, { notifyFriends: Boolean(notifyFriends) });
    this.post(url, { facebookIds, sourceUserId: session.userId }, this.answerUsers(done));
  }

  getUsersFromGoogleIds(googleIds: string, done: Done<User[]>) {
    this.post(route('getUsersFromGoogleIdsPath'), { googleIds }, this.answerUsers(done));
  }

  getUsersFromAppleIds(appleIds: string, done: Done<User[]>) {
    this.post(route('getUsersFromAppleIdsPath'), { appleIds }, this.answerUsers(done));
  }

  /** Has a code mailed, and answers with the id of the account that it is for. */
  forgotPassword(email: string, done: Done<User>) {
    this.get(route('forgotPasswordPath', { email }), this.answerUser(done));
  }

  validateAuthCode(userId: string, authCode: string, done: Done<User>) {
    this.post(route('validateAuthCodePath', { userId }), { authCode }, this.answerUser(done));
  }

  updatePasswordWithCode(userId: string, authCode: string, password: string, done: Done<User>) {
    this.post(route('updatePasswordWithCodePath', { userId }), { authCode, password }, this.answerUser(done));
  }

  updatePassword(oldPassword: string, newPassword: string, done: Done<User>) {
    const url = route('updatePasswordPath', { userId: session.userId });
    this.post(url, { oldPassword, newPassword }, this.answerUser(done));
  }

  updateEmail(email: string, done: Done<User>) {
    const sameSession = session.watch();
    const url = route('updateEmailPath', { userId: session.userId });
    this.post<{ user: User }>(url, { email }, ({ error, user }) => {
      if (!error && sameSession()) accountState.setCurrentUser({ email });
      done(error, user);
    });
  }

  protected answerUser(done?: Done<User>): Answer<{ user: User }> {
    return ({ error, user }) => done?.(error, user);
  }

  protected answerUsers(done?: Done<User[]>): Answer<{ users: User[] }> {
    return taken<User[]>('users', people.takeAll, (error, users) => done?.(error, users ?? []));
  }

  /** For writes that answer with the signed-in user's fresh record: keeps it first, unless somebody else came. */
  protected keepUser(done?: Done<User>): Answer<{ user: User }> {
    const sameSession = session.watch();
    return ({ error, user }) => {
      if (!error && user && sameSession()) accountState.setCurrentUser(user);
      done?.(error, user);
    };
  }
}
