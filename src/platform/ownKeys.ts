/** What this folder keeps for itself in the key-value store: the app's own key lists leave it out, so a sign-out keeps it. */
export const OWN_KEYS = 'platform:';

export const isAppKey = (key: string) => !key.startsWith(OWN_KEYS);
