import { Constants } from '@/core/Constants';
import { secretStore } from '@/platform/secretStore';

const KEYS = [Constants.AUTH_TOKEN, Constants.USER_ID] as const;

/** Shares the token and user id with our other apps through a common keychain group. */
export const sharedCopies = {
  write(key: (typeof KEYS)[number], value: string) {
    if (Constants.GROUP_ID) secretStore.set(key, JSON.stringify(value), Constants.GROUP_ID).catch(() => {});
  },

  remove() {
    if (!Constants.GROUP_ID) return;
    for (const key of KEYS) secretStore.remove(key, Constants.GROUP_ID).catch(() => {});
  },
};
