import { BrazeService } from '@/analytics/BrazeService';
import { PreferenceService } from '@/api/PreferenceService';
import { forgetUser } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { cookies } from '@/platform/cookies';
import { identity } from '@/platform/identity';
import { push } from '@/platform/push';
import { ItemCacheHelper } from '@/records/items/ItemCacheHelper';
import { resetRecords } from '@/records/tables';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { sharedCopies } from '@/session/sharedCopies';
import { unsent } from '@/session/unsent';
import { FeatureManager } from '../FeatureManager';
import { aboveSession } from './aboveSession';
import { endedTokens } from './endedTokens';

function resetValues() {
  const { token } = session;
  session.end();
  if (token) endedTokens.add(token);
  Object.assign(processState, {
    accountAge: null,
    sessionNumber: 1,
    feedSessionNumber: 1,
    initialItemsReceived: false,
    personalInviteFromDeeplink: false,
    groupJoinFromDeeplink: null,
    connectedTV: null,
    useTVOnboardingFlow: false,
    firstSave: false,
    iconBadgeNumber: 0,
    notificationCounter: 0,
    messageCounter: 0,
    badgeNumber: 0,
  });
  push.setBadge(0);
}

/**
 * The steps that end a session, in order. They aren't awaited: storage applies changes in order, so the next user's
 * values are written after these steps.
 */
const CLEARING: { name: string; run(kept: string[]): unknown }[] = [
  { name: 'unsent', run: (kept) => kept.push(...unsent.store()) },
  { name: 'item file', run: () => ItemCacheHelper.reset() },
  { name: 'Today', run: () => aboveSession.resetToday() },
  { name: 'session', run: resetValues },
  { name: 'copies for other apps', run: () => sharedCopies.remove() },
  { name: 'social network', run: () => identity.signOut() },
  { name: 'preferences', run: () => PreferenceService.logout() },
  { name: 'feature flags', run: () => FeatureManager.reset() },
  { name: 'onboarding', run: () => aboveSession.resetOnboarding() },
  { name: 'app session', run: () => aboveSession.resetAppSession() },
  { name: 'links', run: () => aboveSession.resetLinks() },
  { name: 'navigation', run: () => aboveSession.resetNavigation() },
  { name: 'marketing', run: () => BrazeService.logout() },
  { name: 'product analytics', run: forgetUser },
  { name: 'videos', run: () => aboveSession.clearVideos() },
  { name: 'cookies', run: () => cookies.clearAll() },
  // Must run after the steps above, because some of them store their initial state.
  {
    name: 'stored values',
    run: (kept) => CacheManager.removeAllItemsExcept(kept),
  },
  { name: 'records', run: resetRecords },
  { name: 'stores and screens', run: () => EventEmitterManager.emit(null, Constants.EVENTS.LOGGED_OUT) },
];

/** Removes the user's data from the device. Continues if a step fails. */
export function clearSession() {
  const kept: string[] = [Constants.RATING_KEY, Constants.APP_REFRESH_TOKEN];
  for (const { name, run } of CLEARING) {
    try {
      void Promise.resolve(run(kept)).catch((error: unknown) => KVLogger.logError({ step: name, error }));
    } catch (error) {
      KVLogger.logError({ step: name, error });
    }
  }
}
