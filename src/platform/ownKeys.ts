/** Prefix of keys that `src/platform/` stores itself. `getAllKeys` omits them, so signing out doesn't delete them. */
export const OWN_KEYS = 'platform:';

/** Expo stores the state of the sign-in window under keys with this prefix. It must survive sign-out. */
const SIGN_IN_KEYS = 'ExpoWebBrowser';

export const isAppKey = (key: string) => !key.startsWith(OWN_KEYS) && !key.startsWith(SIGN_IN_KEYS);
