import { CacheManager } from './cache/CacheManager';
import { drafts } from './drafts';
import { pendingWrites } from './pendingWrites';
import { session } from './session';

const OWNER_KEY = 'unsentOwner';

let endedEpoch: number | undefined;

/**
 * Unsent text and changes from a session that the server has ended. They stay on the device until the next sign-in, and
 * are restored if it is the same user.
 */
export const unsent = {
  /** Call when the server has ended the session, so that `store` preserves the user's unsent text and changes. */
  keep() {
    endedEpoch = session.epoch;
  },

  /** Call before deleting the user's data from the device. Returns the storage keys that must not be deleted. */
  store(): string[] {
    if (endedEpoch !== session.epoch) return [];
    pendingWrites.storeQueued();
    CacheManager.setItem(OWNER_KEY, session.userId);
    return [OWNER_KEY, drafts.store(), pendingWrites.keys];
  },

  /** Call after sign-in. Resolves to true if there may be writes to send. */
  async restore() {
    const owner = await CacheManager.getItemWithPromise(OWNER_KEY);
    if (!owner) return false;
    const isOwn = owner === session.userId;
    CacheManager.removeItem(OWNER_KEY);
    if (isOwn) await drafts.restore();
    else {
      drafts.removeStored();
      await pendingWrites.leftovers(); // Deletes other users' writes.
    }
    return isOwn;
  },
};
