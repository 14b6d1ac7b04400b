import { aboveServices } from '@/api/aboveServices';
import { HashtagService } from '@/api/HashtagService';
import { UserService } from '@/api/UserService';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { AuthManager } from '@/features/account/AuthManager';
import { aboveSession } from '@/features/account/session/aboveSession';
import { OnboardingManager } from '@/features/onboarding/OnboardingManager';
import { insteadOfPages } from '@/features/sharing/insteadOfPages';
import { globalRootStore } from '@/features/stores/RootStore';
import { TodayManager } from '@/features/today/TodayManager';
import { aboveNav } from '@/nav/aboveNav';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { insteadOf } from '@/nav/navigationRef';
import { relationSources } from '@/records/UserManager';
import { accountState } from '@/session/accountState';
import { rootNavigation } from '../nav/RootNavigation';
import { isBuilt } from '../nav/RouteConfig';
import { NotificationManager } from '../push/NotificationManager';
import { videoCache } from './videoCache';

/** The few calls that go upwards, from lower layers to higher ones, are joined here and nowhere else. */
export function connect() {
  Object.assign(accountState, {
    logOut: () => AuthManager.logOut(),
    setCurrentUser: AuthManager.setCurrentUser,
    saveCurrentUser: AuthManager.saveCurrentUser,
    setAppConfig: AuthManager.setAppConfig,
  } satisfies typeof accountState);

  Object.assign(aboveSession, {
    signOutOfPush: (done) => NotificationManager.signout(done),
    checkInterests: () => TodayManager.setupWithInterestCheck(),
    resetToday: () => TodayManager.reset(),
    resetOnboarding: () => OnboardingManager.reset(),
    resetAppSession: () => AppSessionManager.reset(),
    resetLinks: () => DeeplinkManager.reset(),
    resetNavigation: () => rootNavigation.logout(),
    clearVideos: () => videoCache.checkAndClearVideoCache(true),
    setUpOnboarding: (done) => OnboardingManager.setup(done),
    startNewUserSetUp: () => OnboardingManager.initiateNewUserSetup(),
  } satisfies typeof aboveSession);

  Object.assign(aboveServices, {
    offerNotifications: (item) => void NotificationManager.handleNotificationPermission(item),
    getTodayUnlockCategory: TodayManager.getTodayUnlockCategory,
  } satisfies typeof aboveServices);

  Object.assign(aboveNav, {
    isBuilt: (name) => isBuilt(name),
    saveItem: (item, done) =>
      globalRootStore.itemStore.bookmark(item, () => {
        if (globalRootStore.itemStore.getItem(item)?.bookmarked) done(); // the store itself tells about a refusal
      }),
  } satisfies typeof aboveNav);

  Object.assign(insteadOf, insteadOfPages);

  Object.assign(relationSources, {
    facebookFriends: (done) => UserService.getFacebookFriends(false, done),
    followedTags: (done) => HashtagService.getUserTags(done),
  } satisfies typeof relationSources);
}
