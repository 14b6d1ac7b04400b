import { CacheManager } from '@/app/cache/CacheManager';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { snoozes } from './snoozes';

/** What a device without a new account has behind it. */
const atStart = () => ({ appLoaded: true, notifications: true });

let stages = atStart();
let completedDemographicScreen = false;

/** Leads a new user through the set-up, and remembers how far that has come. */
export const OnboardingManager = {
  ...snoozes,

  async setup(done: () => void) {
    const stored = await CacheManager.getItemWithPromise(Constants.ONBOARDING_EVENTS.COMPLETED_DEMOGRAPHIC_SCREEN);
    completedDemographicScreen = !!stored;
    done();
  },

  /** After a logout. What is stored goes with the rest of the user's data. */
  reset() {
    stages = atStart();
    completedDemographicScreen = false;
  },

  /** Whether the tabs have been on screen since the account was made. */
  getAppLoadedStatus: () => stages.appLoaded,
  setAppLoadedStatusComplete: () => void (stages.appLoaded = true),

  getNotificationCompleteStatus: () => stages.notifications,
  setNotificationStatusComplete: () => void (stages.notifications = true),

  /** Where the set-up begins, or goes on after a restart. */
  getInitialOnboardingRoute: () => (completedDemographicScreen ? 'CategorySelection' : 'DemographicInfo'),

  initiateNewUserSetup() {
    stages = { appLoaded: false, notifications: false };
  },

  /** Nobody can connect a social account yet, so there are no friends to suggest. */
  checkFacebookFriendStatus() {},

  /** Hands over from the signed-out screens to the app. */
  finishOnboarding: () => EventEmitterManager.emit(null, Constants.EVENTS.WELCOME_COMPLETE),
};
