import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { storedSession } from '@/session/storedSession';

const KEY = 'onboarding.television';
const CODE_LIFETIME_MS = 10 * 60_000;

/**
 * The TV on which the user started the setup. Stored until it is linked to the account, so that a restart doesn't lose
 * it.
 */
export const setUpTelevision = {
  keep() {
    const { connectedTV: television } = processState;
    if (!television?.code) return;
    const expireDate = new Date(Date.now() + CODE_LIFETIME_MS).toISOString();
    CacheManager.setItemWithToken(KEY, { userId: session.userId, television }, { expireDate });
  },

  async restore() {
    const kept = await CacheManager.getItemWithPromise<{ userId: string; television: typeof processState.connectedTV }>(
      KEY,
    );
    const { _id } = await storedSession.restoreUser();
    // A TV from a link that was just opened takes precedence.
    if (!kept?.television || kept.userId !== _id || processState.connectedTV) return;
    processState.connectedTV = kept.television;
    processState.useTVOnboardingFlow = true;
  },

  forget() {
    processState.connectedTV = null;
    CacheManager.removeItem(KEY);
  },
};
