import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { permissionFlows } from '@/features/account/permissionFlows';
import { promptQueue } from '@/nav/promptQueue';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { stageFlags } from '@/session/stages/stageFlags';
import { stageList } from '@/session/stages/stageList';
import { checks } from './prompts/checks';
import { groupPrompts } from './prompts/groupPrompts';
import { setUpTelevision } from './setUpTelevision';
import { snoozes } from './snoozes';

const { COMPLETED_DEMOGRAPHIC_SCREEN } = Constants.ONBOARDING_EVENTS;
/** The user has unlocked something, and has yet to reach the end of the set-up. */
const UNDER_WAY = 'onboarding.setUpUnderWay';

let completedDemographicScreen = false;
let isUnderWay = false;

// The getters stand in the record that the others are added to: a spread would read them once and keep the values.
const fields = {
  get stages() {
    return stageList.all;
  },
  get completedDemographicScreen() {
    return completedDemographicScreen;
  },
};

/** Leads a new user through the set-up and the first weeks, and remembers how far that has come. */
export const OnboardingManager = Object.assign(fields, {
  ...stageFlags,
  ...snoozes,
  ...promptQueue,
  ...checks,
  ...groupPrompts,

  async setup(done: () => void) {
    const stored = Promise.all(
      [COMPLETED_DEMOGRAPHIC_SCREEN, UNDER_WAY].map((key) => CacheManager.getItemWithPromise(key)),
    );
    await Promise.all([stageList.load(), setUpTelevision.restore()]);
    [completedDemographicScreen, isUnderWay] = (await stored).map(Boolean) as [boolean, boolean];
    done();
  },

  /** After a logout. What is stored goes with the rest of the user's data. */
  reset() {
    stageList.reset();
    promptQueue.reset();
    completedDemographicScreen = false;
    isUnderWay = false;
  },

  /** Where the set-up begins, or goes on after a restart. Whoever comes from their television begins with what is on it. */
  getInitialOnboardingRoute() {
    if (completedDemographicScreen) return 'CategorySelection';
    return processState.useTVOnboardingFlow ? 'GenreSelection' : 'DemographicInfo';
  },

  markDemographicScreenCompleted() {
    completedDemographicScreen = true;
    CacheManager.setItem(COMPLETED_DEMOGRAPHIC_SCREEN, true);
  },

  /** Whether somebody whose account could do without it is still in the set-up: a restart leads them back there. */
  isSetUpUnderWay: () => isUnderWay,
  markSetUpUnderWay() {
    isUnderWay = true;
    CacheManager.setItem(UNDER_WAY, true);
  },

  initiateNewUserSetup() {
    track('Notification Permission At App Launch');
    permissionFlows.initiateRequestPermissionFlow('OS Permission App Launch');
    stageList.resetForNewAccount();
    OnboardingManager.markSetUpUnderWay();
    setUpTelevision.keep();
  },

  markSetUpOver() {
    if (isUnderWay) CacheManager.removeItem(UNDER_WAY);
    isUnderWay = false;
  },

  /** Hands over from the signed-out screens to the app. */
  finishOnboarding: () => EventEmitterManager.emit(null, Constants.EVENTS.WELCOME_COMPLETE),
});
