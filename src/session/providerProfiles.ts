import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { User } from '@/core/types';

/** A person as the social network describes them. */
export interface FacebookProfile {
  id: string;
  /** Proves the id; only the one who signed in has it. */
  idToken?: string;
  first_name?: string;
  last_name?: string;
  email?: string;
  gender?: string;
  picture?: { data?: { url?: string }; url?: string };
}

export interface GoogleResult {
  idToken: string;
  user: { id: string; email?: string; name?: string; givenName?: string; familyName?: string; photo?: string };
}

export interface AppleResult {
  user: string;
  fullName?: { givenName?: string | null; familyName?: string | null } | null;
  email?: string | null;
  /** What the service checks the user's id with. */
  authorizationCode: string;
}

/** What the service needs to sign in an account that it knows, and what a new one has besides. */
export interface SignUp {
  known: Partial<User>;
  added: Partial<User>;
}

/** Canadian law wants a yes to the newsletter that the user gives themselves. */
const emailOptIn = () => !Device.isCanadianLocale();

/** An address with a token in it would be on a profile that everybody loads. */
const withoutToken = (url?: string) => (url && /[?&#]access_token=/i.test(url) ? undefined : url);

export const fromFacebook = (profile: FacebookProfile): SignUp => ({
  known: { facebookId: profile.id, facebookToken: profile.idToken, userCreatedVia: Constants.FACEBOOK },
  added: {
    firstName: profile.first_name,
    lastName: profile.last_name,
    email: profile.email,
    gender: profile.gender,
    profileImageURL: withoutToken(profile.picture?.data?.url ?? profile.picture?.url),
    emailOptIn: emailOptIn(),
  },
});

export const fromGoogle = ({ user, idToken }: GoogleResult): SignUp => ({
  known: { googleId: user.id, googleToken: idToken, email: user.email, userCreatedVia: Constants.GOOGLE },
  added: {
    firstName: user.givenName || user.name || user.familyName,
    lastName: (user.givenName && user.familyName) || '',
    profileImageURL: user.photo,
    emailOptIn: emailOptIn(),
  },
});

export const fromApple = ({ user, fullName, email, authorizationCode }: AppleResult): SignUp => ({
  known: { appleId: user, appleToken: authorizationCode, userCreatedVia: Constants.APPLE },
  added: {
    firstName: fullName?.givenName ?? '',
    lastName: fullName?.familyName ?? '',
    email: email ?? undefined,
    emailOptIn: emailOptIn(),
  },
});
