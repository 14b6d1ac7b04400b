import { Constants } from '@/core/Constants';
import { secretStore } from '@/platform/secretStore';

const KEYS = [Constants.AUTH_TOKEN, Constants.USER_ID] as const;

/** Copies of the token and the user's id for the maker's other apps, in the keychain group that they share. */
export const sharedCopies = {
  write(key: (typeof KEYS)[number], value: string) {
    if (Constants.GROUP_ID) secretStore.set(key, JSON.stringify(value), Constants.GROUP_ID).catch(() => {});
  },

  remove() {
    if (!Constants.GROUP_ID) return;
    for (const key of KEYS) secretStore.remove(key, Constants.GROUP_ID).catch(() => {});
  },
};
