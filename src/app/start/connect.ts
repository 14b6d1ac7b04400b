import { analyticsHooks } from '@/analytics/analyticsHooks';
import { HashtagService } from '@/api/HashtagService';
import { friendFinding } from '@/api/users/friendFinding';
import { KVLogger } from '@/core/KVLogger';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { deviceToken } from '@/features/account/permission/deviceToken';
import { aboveSession } from '@/features/account/session/aboveSession';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { dialogAnswers } from '@/platform/dialogRequests';
import { relationSources } from '@/records/UserManager';
import { accountState } from '@/session/accountState';
import { videoCache } from '@/session/cache/videoCache';
import { session } from '@/session/session';
import { rootNavigation } from '../nav/RootNavigation';
import { attributionLinks } from './attributionLinks';
import { setupTrackingDependentManagers } from './setUps';

/** Assigns the functions through which lower layers call higher ones. `connectRest` assigns the others. */
export function connect() {
  dialogAnswers.bind = (answer) => session.unlessEnded(answer);

  Object.assign(accountState, {
    logOut: () => AuthManager.logOut(),
    setCurrentUser: AuthManager.setCurrentUser,
    saveCurrentUser: AuthManager.saveCurrentUser,
    setAppConfig: AuthManager.setAppConfig,
  } satisfies typeof accountState);

  Object.assign(aboveSession, {
    signOutOfPush: (done) => deviceToken.signout(done),
    resetOnboarding: () => OnboardingManager.reset(),
    resetAppSession: () => AppSessionManager.reset(),
    resetLinks: () => DeeplinkManager.reset(),
    resetNavigation: () => rootNavigation.logout(),
    clearVideos: () => videoCache.checkAndClearVideoCache(true),
    setUpOnboarding: (done) => OnboardingManager.setup(done),
    startNewUserSetUp: () => OnboardingManager.initiateNewUserSetup(),
  } satisfies Partial<typeof aboveSession>);

  Object.assign(analyticsHooks, {
    setupTrackingDependentManagers: (done) => void setupTrackingDependentManagers(done).catch(KVLogger.logError),
    setPostRegistrationAttribution: attributionLinks.setPostRegistrationAttribution,
  } satisfies Partial<typeof analyticsHooks>);

  Object.assign(relationSources, {
    facebookFriends: (done) => friendFinding.getFacebookFriends(false, done),
    followedTags: (done) => HashtagService.getUserTags(done),
  } satisfies typeof relationSources);
}
