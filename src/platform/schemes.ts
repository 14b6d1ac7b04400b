/** The schemes of the app's own links: store builds and test builds. */
const OWN_SCHEMES = ['korvanta:', 'vorlin:'];

export const isOwnLink = (url: string) => OWN_SCHEMES.some((scheme) => url.toLowerCase().startsWith(scheme));
export const isWebLink = (url: string) => /^https?:\/\/[^/]/i.test(url);

/** Where the sign-in providers send the user back to. */
export const SIGN_IN_RETURN = 'signed-in';

/** Carries a sign-in's secrets and is for nobody else's eyes. */
export const isSignInReturn = (url: string) => isOwnLink(url) && /^\w+:\/*signed-in([/?#]|$)/i.test(url);
