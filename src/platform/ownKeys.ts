/** What this folder keeps for itself in the key-value store: the app's own key lists leave it out, so a sign-out keeps it. */
export const OWN_KEYS = 'platform:';

/** A browser's notes about the window of a sign-in elsewhere, which must find its way back after a sign-out too. */
const SIGN_IN_KEYS = 'ExpoWebBrowser';

export const isAppKey = (key: string) => !key.startsWith(OWN_KEYS) && !key.startsWith(SIGN_IN_KEYS);
