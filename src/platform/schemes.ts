/** The app's own schemes, for store builds and for test builds. */
const OWN_SCHEMES = ['korvanta:', 'vorlin:'];

export const isOwnLink = (url: string) => OWN_SCHEMES.some((scheme) => url.toLowerCase().startsWith(scheme));
export const isWebLink = (url: string) => /^https?:\/\/[^/]/i.test(url);

/** The path that sign-in providers redirect to. */
export const SIGN_IN_RETURN = 'signed-in';

/**
 * Whether a URL is a sign-in provider's redirect to the app. It contains secrets, so it must not be handled as a normal
 * link.
 */
export const isSignInReturn = (url: string) => isOwnLink(url) && /^\w+:\/*signed-in([/?#]|$)/i.test(url);

/**
 * Removes `fromApp=true`, which tells the website not to send the user back to the phone app. The web app doesn't open
 * links that have it.
 */
export const withoutPhoneMark = (url: string) => url.replace(/[?&]fromApp=true$/, '');
