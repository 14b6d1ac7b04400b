import { onboardingEvents } from '@/analytics/events/onboarding';
import { serviceHooks } from '@/api/serviceHooks';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Done, User } from '@/core/types';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { referrals } from '@/features/people/referrals';
import { createScreenCheck, navigationRef, push } from '@/nav/navigationRef';
import { settle } from '@/platform/settle';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { stageList } from '@/session/stages/stageList';
import { STAGES } from '@/session/stages/stages';
import { sendAbout } from './about/sendAbout';
import { servedName } from './categories';

const FROM = { origin: 'Onboarding' };
/** Timeout for loading Facebook friends. If it expires, the setup skips the page that lists them. */
const FRIENDS_TIMEOUT_MS = 8000;

/** Categories unlocked since sign-in. Each request contains all of them. */
let onboardCategories: string[] = [];
EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => void (onboardCategories = []));

const facebookFriends = () =>
  settle(
    () => new Promise<User[]>((found) => UserService.getFacebookFriends(true, (_error, users) => found(users ?? []))),
    [],
    FRIENDS_TIMEOUT_MS,
  );

export const setUpFlow = {
  /** Unlocks categories. Expects the server's names, such as "Movies" and "Shows". */
  onboardingFlowComplete(categories: string[], done?: Done<User>) {
    onboardingEvents.trackOnboardingCompleted(FROM.origin);
    const fresh = categories.filter((name) => !onboardCategories.includes(name));
    onboardCategories = [...onboardCategories, ...fresh];
    UserService.flowComplete([...onboardCategories], (error, user) => {
      if (error) onboardCategories = onboardCategories.filter((name) => !fresh.includes(name));
      done?.(error, user);
    });
  },

  /** Opens the next step after the categories. Also schedules a reminder, in case the user leaves the setup. */
  navigateToPostSelectionScreen(): void | Promise<void> {
    void sendAbout(); // retries if the first request failed
    const categories = ownership.getUnlockedCategories();
    onboardingEvents.finishedUnlockingOnboardingCategories({ categories, ...FROM });
    const first = servedName(categories[0] ?? 'Screenplay');
    serviceHooks.remindOfRecommendations(first);
    AppSessionManager.setPreferredCategory(first);
    if (AuthManager.fbConnected()) return setUpFlow._navigateToFacebookFriends();
    push(OnboardingManager.completedDemographicScreen ? 'FollowInterstitial' : 'DemographicInfo', FROM);
  },

  /**
   * Opens the list of Facebook friends, or the end of the setup if there are none. Loading the friends also notifies
   * them that the user has joined.
   */
  async _navigateToFacebookFriends() {
    const isSameSession = session.createCheck();
    const isSameScreen = createScreenCheck();
    const friends = await facebookFriends();
    // The user may have continued in the meantime.
    if (!isSameSession() || !isSameScreen()) return;
    if (!friends.length) return setUpFlow.navigateToFinishOnboarding();
    const routes = [{ name: 'FacebookFriendPrompt', params: { facebookFriends: friends } }];
    navigationRef.reset({ index: 0, routes });
  },

  navigateToFinishOnboarding: () => push('FinishedOnboardingScreen'),

  /**
   * Passes true if there is no need to offer a TV connection: the user has connected a TV, has seen the offer, or isn't
   * interested in movies and shows.
   */
  getTVConnectComplete(callback: (isComplete: boolean) => void) {
    const { interestProfile = {}, tvConnected } = session.user;
    if (!interestProfile.Movies && !interestProfile.Shows) return callback(true);
    const isTold = stageList.isComplete(STAGES.STAGE_TVCONNECT_ANNOUNCEMENT_MODAL);
    CacheManager.getItem(Constants.USER_HAS_PAIRED_WITH_TV, (paired) => callback(!!paired || !!tvConnected || isTold));
  },

  sendUserToReferrer: referrals.sendUserToReferrer,
};
