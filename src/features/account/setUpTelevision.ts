import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { storedSession } from '@/session/storedSession';

const KEY = 'onboarding.television';
/** A television shows its code no longer. */
const VALID_MS = 10 * 60_000;

/** The television on which a set-up began. The device keeps it until it has been linked, so that a restart goes on with it. */
export const setUpTelevision = {
  keep() {
    const { connectedTV: television } = processState;
    if (!television?.code) return;
    const expireDate = new Date(Date.now() + VALID_MS).toISOString();
    CacheManager.setItemWithToken(KEY, { userId: session.userId, television }, { expireDate });
  },

  async restore() {
    const kept = await CacheManager.getItemWithPromise<{ userId: string; television: typeof processState.connectedTV }>(
      KEY,
    );
    const { _id } = await storedSession.restoreUser();
    // A link that has just been opened is newer.
    if (!kept?.television || kept.userId !== _id || processState.connectedTV) return;
    processState.connectedTV = kept.television;
    processState.useTVOnboardingFlow = true;
  },

  forget() {
    processState.connectedTV = null;
    CacheManager.removeItem(KEY);
  },
};
