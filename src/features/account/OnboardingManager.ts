import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { permissionFlows } from '@/features/account/permissionFlows';
import { promptQueue } from '@/nav/promptQueue';
import { CacheManager } from '@/session/cache/CacheManager';
import { stageFlags } from '@/session/stages/stageFlags';
import { stageList } from '@/session/stages/stageList';
import { checks } from './prompts/checks';
import { groupPrompts } from './prompts/groupPrompts';
import { snoozes } from './snoozes';

let completedDemographicScreen = false;

/** Leads a new user through the set-up and the first weeks, and remembers how far that has come. */
export const OnboardingManager = {
  ...stageFlags,
  ...snoozes,
  ...promptQueue,
  ...checks,
  ...groupPrompts,

  async setup(done: () => void) {
    const stored = CacheManager.getItemWithPromise(Constants.ONBOARDING_EVENTS.COMPLETED_DEMOGRAPHIC_SCREEN);
    await stageList.load();
    completedDemographicScreen = !!(await stored);
    done();
  },

  /** After a logout. What is stored goes with the rest of the user's data. */
  reset() {
    stageList.reset();
    promptQueue.reset();
    completedDemographicScreen = false;
  },

  /** Where the set-up begins, or goes on after a restart. */
  getInitialOnboardingRoute: () => (completedDemographicScreen ? 'CategorySelection' : 'DemographicInfo'),

  initiateNewUserSetup() {
    track('Notification Permission At App Launch');
    permissionFlows.initiateRequestPermissionFlow('OS Permission App Launch');
    stageList.startAnew();
  },

  /** Hands over from the signed-out screens to the app. */
  finishOnboarding: () => EventEmitterManager.emit(null, Constants.EVENTS.WELCOME_COMPLETE),
};
