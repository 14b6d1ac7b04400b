import { sessionEvents } from '@/analytics/events/sessions';
import { telemetry } from '@/analytics/telemetry';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { push } from '@/platform/push';
import { afterStart } from '@/session/afterStart';
import { CacheManager } from '@/session/cache/CacheManager';
import { stored } from '@/session/cache/stored';
import { countSession } from '@/session/countSession';
import { focus } from '@/session/focus';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { OnboardingManager } from './OnboardingManager';
import { permissionFlows } from './permissionFlows';

const DEFAULT_CATEGORY = 'TV & Movies';
const FIRST_TAB = 'Today';

let initialRoute = '';
let promptsShown = false;
let preferenceReported = false;
let preferredCategory = DEFAULT_CATEGORY;

async function setUpNotifications() {
  if (!(await CacheManager.getItemWithPromise(Constants.NOTIFICATION_PERMISSION_DISMISSED))) {
    void permissionFlows.requestPermissions();
  }
  processState.iconBadgeNumber = await push.getBadge();
}

async function countFeedSession() {
  const count = await countSession('Feed Session Number');
  processState.feedSessionNumber = Number(count);
  telemetry.setMixpanelCommonProperty({ 'Feed Session Number': count, Interface: 'app' });
  sessionEvents.trackFeedSession();
  if (!DeeplinkManager.wasAppLaunchedFromDeeplink()) AppSessionManager.showInitialModalsIfNeeded();
}

export const AppSessionManager = {
  async setup(done: () => void) {
    preferredCategory = (await stored.text(Constants.PREFERRED_CATEGORY)) ?? DEFAULT_CATEGORY;
    done();
  },

  /** Returns the initial tab. The first call also makes it the current one and opens a pending group invitation. */
  getInitialRoute() {
    if (initialRoute) return initialRoute;
    const invitation = processState.groupJoinFromDeeplink;
    // If a link started the app, that link opens instead.
    if (invitation && !DeeplinkManager.wasAppLaunchedFromDeeplink()) {
      setTimeout(() => {
        // The group's page clears the invitation when it opens. In a browser, the URL may already have opened it.
        if (processState.groupJoinFromDeeplink !== invitation) return;
        DeeplinkManager.setInitialDeeplink(invitation);
      }, 1000);
    }
    initialRoute = focus.tab = FIRST_TAB;
    return initialRoute;
  },

  isInitialized: () => processState.sessionStarted,

  /** Called by the tabs and the navigator. Only the first call has an effect. */
  initializeSession(screen: string, callback?: () => void) {
    if (processState.sessionStarted) return;
    void setUpNotifications();
    void countFeedSession();
    const names: Record<string, string> = telemetry.mixPanelScreenMapping;
    afterStart(() => {
      // Skip the event if the navigator has already reported a screen, such as one opened from a link.
      if (!focus.screen) sessionEvents.initiatedSession({ sessionName: names[screen] ?? screen });
    });
    if (DeeplinkManager.wasAppLaunchedFromDeeplink()) DeeplinkManager.launchInitialDeeplink();
    processState.sessionStarted = true;
    callback?.();
  },

  /** From the second session on, suggests following Facebook friends shortly after the app starts. */
  showInitialModalsIfNeeded() {
    if (promptsShown) return;
    promptsShown = true;
    setTimeout(() => {
      if (processState.feedSessionNumber >= 2 && !DeeplinkManager.wasAppLaunchedFromDeeplink()) {
        OnboardingManager.checkFacebookFriendStatus();
      }
    }, 1500);
  },

  getPreferredCategory() {
    const unlocked = ownership.getUnlockedCategories();
    if (!preferredCategory) {
      return unlocked.find((name) => [DEFAULT_CATEGORY, 'Books', 'Podcasts'].includes(name)) ?? DEFAULT_CATEGORY;
    }
    if (!preferenceReported) {
      preferenceReported = true;
      const props = { Category: preferredCategory, 'Is Unlocked': unlocked.includes(preferredCategory) };
      track('Fetched User Preferred Category', props);
    }
    return preferredCategory;
  },

  setPreferredCategory(category: string) {
    preferredCategory = category === 'Screenplay' ? DEFAULT_CATEGORY : category;
    CacheManager.setItem(Constants.PREFERRED_CATEGORY, preferredCategory);
  },

  /** Runs on sign-out. `processState.sessionStarted` stays set, because the analytics session continues. */
  reset() {
    initialRoute = '';
    promptsShown = false;
    preferredCategory = DEFAULT_CATEGORY;
  },
};
