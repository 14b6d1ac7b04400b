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
/** Storage key that marks an unfinished setup, so that the app returns to it after a restart. */
const UNDER_WAY = 'onboarding.setUpUnderWay';

let completedDemographicScreen = false;
let isUnderWay = false;

// Don't spread `fields` into the object below, because that would replace the getters with their current values.
const fields = {
  get stages() {
    return stageList.all;
  },
  get completedDemographicScreen() {
    return completedDemographicScreen;
  },
};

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

  /** Runs on sign-out, which also clears the stored progress. */
  reset() {
    stageList.reset();
    promptQueue.reset();
    completedDemographicScreen = false;
    isUnderWay = false;
  },

  /**
   * Returns the route where the setup starts, or continues after a restart. Users who sign up to connect a TV start by
   * choosing genres.
   */
  getInitialOnboardingRoute() {
    if (completedDemographicScreen) return 'CategorySelection';
    return processState.useTVOnboardingFlow ? 'GenreSelection' : 'DemographicInfo';
  },

  markDemographicScreenCompleted() {
    completedDemographicScreen = true;
    CacheManager.setItem(COMPLETED_DEMOGRAPHIC_SCREEN, true);
  },

  /** Whether the user has started the setup but not finished it. */
  isSetUpUnderWay: () => isUnderWay,
  /** Whether the setup has been finished in another browser tab, which deletes the stored `UNDER_WAY` flag. */
  isSetUpOverElsewhere: async () => isUnderWay && !(await CacheManager.getItemWithPromise(UNDER_WAY)),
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

  /** Ends the setup or the sign-in and opens the tabs. */
  finishOnboarding: () => EventEmitterManager.emit(null, Constants.EVENTS.WELCOME_COMPLETE),
});
