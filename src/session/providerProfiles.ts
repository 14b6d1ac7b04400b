import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { User } from '@/core/types';

/** A user as returned by Facebook's Graph API. */
export interface FacebookProfile {
  id: string;
  /** Proves that the id is the user's. Missing for their friends. */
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
  /** An ID token that the server uses to verify the user's id. */
  authorizationCode: string;
}

/** `known` is sent for every sign-in, `added` only when it creates an account. */
export interface SignUp {
  known: Partial<User>;
  added: Partial<User>;
}

/** Canadian law requires users to opt in to newsletters themselves. */
const emailOptIn = () => !Device.isCanadianLocale();

/** Omits picture URLs that contain an access token, because the profile is public. */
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
