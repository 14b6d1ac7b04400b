import type { User } from '@/core/types';
import { deleteAccount } from '../accounts/deleteAccount';
import { newUser } from '../accounts/newUser';
import { hashPassword, isPassword } from '../accounts/passwords';
import { type Claim, claimIn, emailIn, type Provider } from '../accounts/providers';
import { checkCode, issueCode } from '../accounts/resetCodes';
import { byEmail, checkEmail, checkPassword, checkWords, makeHandle } from '../accounts/rules';
import { endSession, endSessions, openSession } from '../accounts/sessions';
import type { UserRecord } from '../data/types';
import { type Call, self, type CallTo, type CallToAny } from '../http/Call';
import { family } from '../http/family';
import { CODES, Problem } from '../http/Problem';
import { ids, record, text } from '../http/read';
import { notifyAll } from '../records/messages';
import { card, ownUser } from '../records/users';
import { isBlocked } from '../records/visible';

const WRONG_SIGN_IN = 'Wrong email address or password.';

const signedIn = (call: Call, user: UserRecord) => ({
  user: ownUser(user),
  authToken: openSession(call.service.world, user._id),
});

const findByProvider = (call: Call, provider: Provider, id: string) =>
  call.service.world.users.first((user) => user[`${provider}Id`] === id);

/** Returns the fields that a new account takes from the sign-up form. The service sets all others. */
const given = (user: Record<string, unknown>) => ({
  firstName: text(user.firstName).trim(),
  lastName: text(user.lastName).trim(),
  email: text(user.email).trim(),
  emailOptIn: user.emailOptIn === true,
  timezoneOffset: Number(user.timezoneOffset) || 0,
  ...(text(user.gender) && { gender: text(user.gender) }),
  ...(/^https?:\/\//.test(text(user.profileImageURL)) && { profileImageURL: text(user.profileImageURL) }),
});

async function signUpWithEmail(call: Call, sent: Record<string, unknown>) {
  const { world } = call.service;
  const user = given(sent);
  const password = text(sent.password);
  if (!user.firstName) throw new Problem('Please enter your name.');
  checkEmail(world, user.email);
  checkPassword(password);
  checkWords(user.firstName, user.lastName, user.email);
  const hash = await hashPassword(password);
  checkEmail(world, user.email); // may have been taken in the meantime
  const handle = makeHandle(world, user.firstName + user.lastName);
  const made = world.users.add(newUser({ ...user, handle, userCreatedVia: 'email' }));
  world.secrets.add({ _id: made._id, password: hash });
  return signedIn(call, made);
}

/**
 * Checks a code from an email. Counts failed attempts per sender and user, not per code, because a new code can be
 * requested at any time.
 */
async function checkMailedCode(call: CallToAny<'POST validateAuthCodePath' | 'POST updatePasswordWithCodePath'>) {
  const { world, signInTries } = call.service;
  const _id = text(call.params.userId);
  const account = `code of ${_id}`;
  await signInTries.begin(call.sender, account);
  checkCode(world, _id, text(call.body.authCode));
  signInTries.clear(call.sender, account);
  return _id;
}

/**
 * Signs in with a Facebook, Google or Apple account, creating a Korvanta account if necessary. The request must contain
 * a token from the provider, because the id of the provider's account proves nothing.
 */
async function signInWithProvider(call: Call, claim: Claim, sent: Record<string, unknown>) {
  const { world, verify } = call.service;
  if (!claim.token || !(await verify(claim))) throw new Problem('This sign-in could not be checked. Please try again.');
  const known = findByProvider(call, claim.provider, claim.id);
  if (known?.deleted) throw new Problem('This account was deleted.', CODES.deleted);
  if (known) return signedIn(call, known);
  const user = { ...given(sent), email: emailIn(claim.token) };
  if (user.email) checkEmail(world, user.email);
  checkWords(user.firstName, user.lastName, user.email);
  const handle = makeHandle(world, user.firstName + user.lastName);
  const link = { [`${claim.provider}Id`]: claim.id, userCreatedVia: claim.provider };
  return signedIn(call, world.users.add(newUser({ ...user, handle, ...link })));
}

type ByProvider = Call & { body: { [Field in `${Provider}Ids`]?: unknown } };

const findAll = (call: ByProvider, provider: Provider) =>
  ids(call.body[`${provider}Ids`]).flatMap((id) => {
    const user = findByProvider(call, provider, id);
    return user && call.visible.users.has(user._id) && !isBlocked(user, call.user) ? user : [];
  });

/** Tells Facebook friends that the user has joined, but only once, even if the user repeats this step of the setup. */
function notifyFriends(call: CallTo<'POST getUsersFromFacebookIdsPath'>) {
  const { world } = call.service;
  const from = call.user;
  if (!from?.facebookId || call.query.notifyFriends !== 'true') return;
  const news = { from: from._id, action: 'misc.NOTIFY_FB_FRIENDS', about: '' } as const;
  const isTold = (id: string) =>
    world.messagesBySenderAndReader.get(`${from._id} ${id}`).some(({ action }) => action === news.action);
  const friends = findAll(call, 'facebook').map(({ _id }) => _id);
  notifyAll(
    world,
    friends.filter((id) => !isTold(id)),
    news,
  );
}

const fromProvider = (provider: Provider) => (call: ByProvider) => {
  const found = findAll(call, provider);
  // Clients that aren't signed in get only the account's id.
  const known = ({ _id, createDate }: UserRecord): User => ({ ...card(call.visible, _id), createDate });
  return { users: found.map((user) => (call.user ? known(user) : { _id: user._id })) };
};

export const accounts = family({
  'POST newUserPath': (call) => {
    const sent = record(call.body.user);
    const claim = claimIn(sent);
    return claim ? signInWithProvider(call, claim, sent) : signUpWithEmail(call, sent);
  },

  'POST loginUserPath': async (call) => {
    const { world, signInTries } = call.service;
    const email = text(call.body.email).trim().toLowerCase();
    await signInTries.begin(call.sender, email);
    const user = byEmail(world, email);
    const right = await isPassword(text(call.body.password), user && world.secrets.get(user._id)?.password);
    if (!user || !right) throw new Problem(WRONG_SIGN_IN);
    signInTries.clear(call.sender, email);
    if (user.deleted) throw new Problem('This account was deleted.', CODES.deleted);
    return signedIn(call, user);
  },

  'POST createGuestUserPath': (call) => {
    const { world } = call.service;
    const guest = newUser({
      firstName: 'Guest',
      handle: makeHandle(world, 'guest'),
      email: '',
      userCreatedVia: 'guest',
    });
    return signedIn(call, world.users.add(guest));
  },

  'POST getUsersFromFacebookIdsPath': (call) => {
    notifyFriends(call);
    return fromProvider('facebook')(call);
  },
  'POST getUsersFromGoogleIdsPath': fromProvider('google'),
  'POST getUsersFromAppleIdsPath': fromProvider('apple'),

  'GET forgotPasswordPath': (call) => {
    const { world } = call.service;
    const user = byEmail(world, text(call.params.email).trim());
    if (!user || user.deleted) throw new Problem('There is no account with this email address.');
    const code = issueCode(world, user._id);
    call.service.mail({
      to: user.email,
      subject: 'Your Korvanta code',
      text: `Your code is ${code}. Enter it in the app within 15 minutes to choose a new password. If you didn’t request it, ignore this email and don’t share the code.`,
      code,
    });
    return { user: { _id: user._id } };
  },

  'POST validateAuthCodePath': async (call) => ({ user: { _id: await checkMailedCode(call) } }),

  'POST updatePasswordWithCodePath': async (call) => {
    const { world, signInTries } = call.service;
    const password = text(call.body.password);
    checkPassword(password);
    const _id = await checkMailedCode(call);
    const hash = await hashPassword(password);
    // Use up the code in the transaction that stores the new password.
    checkCode(world, _id, text(call.body.authCode), true);
    world.secrets.add({ ...world.secrets.get(_id), _id, password: hash });
    endSessions(call.service, _id);
    signInTries.clear(call.sender, world.users.get(_id)?.email.toLowerCase() ?? '');
    return { user: { _id } };
  },

  /** Takes the token from the body, so that a device can end the session even after it has forgotten the user. */
  'POST signOutPath': (call) => {
    endSession(call.service, text(call.body.authToken));
    return { success: true };
  },

  /**
   * If the account is already gone, this succeeds even without a valid session, because the app may be retrying after a
   * lost response.
   */
  'DELETE deleteUserPath': async (call) => {
    if (call.service.world.users.has(call.params.userId ?? '')) {
      const user = self(call);
      if (user.suspended) throw new Problem('Your account is suspended.', CODES.suspended);
      await deleteAccount(call.service, user);
    }
    return { result: { deleted: true } };
  },
});
