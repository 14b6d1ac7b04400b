import { CommonActions, type NavigationState } from '@react-navigation/native';
import { sessionEvents } from '@/analytics/events/sessions';
import { telemetry } from '@/analytics/telemetry';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { jumpToTab, navigate, navigationRef, pop, popToTop, push, replace, send } from '@/nav/navigationRef';
import { TAB_NAMES } from '@/nav/tabNames';
import { screens } from '@/platform/analytics';
import { focus } from '@/session/focus';

const sessionName = (screen: string) => telemetry.mixPanelScreenMapping[screen] ?? screen;

/** Navigation for code outside screens. Also reports the visible screen to analytics. */
export const rootNavigation = {
  navigate,
  push,
  replace,
  pop,
  popToTop,
  navigateMainTab: jumpToTab,
  reset: (state: Parameters<typeof CommonActions.reset>[0]) => send(CommonActions.reset(state)),
  getRef: () => navigationRef,

  /** The main tab that was visible most recently. */
  get currentTab() {
    return focus.tab;
  },
  get currentScreen() {
    return focus.screen;
  },
  /** Number of screens on top of the tabs. */
  get currentIndex() {
    return focus.index;
  },

  /** Only records which tab is current. Doesn't open the tab. */
  setMainTab(name: string) {
    focus.tab = name;
  },

  /**
   * Called when the navigator is ready and whenever its state changes. Reports the focused screen if it has changed.
   */
  onStateChange(state?: NavigationState) {
    if (!state) return;
    const previous = focus.screen;
    const current = telemetry.getCurrentRouteName(state);
    const cameBack = focus.index > 0 && state.index === 0;
    focus.index = state.index;
    if (current === previous) return;
    focus.screen = current;

    telemetry.onNavigationStateChange(previous, current);
    if (cameBack) AppSessionManager.showInitialModalsIfNeeded();
    if (current && (TAB_NAMES as readonly string[]).includes(current)) tabShown(current, previous, state);
    const canPlay = focus.tab === 'Today' && state.index === 0;
    EventEmitterManager.emit(null, Constants.VIDEO_CAN_PLAY, canPlay ? 'true' : 'false');
  },

  /** Clears the previous user's screen and tab. */
  logout() {
    focus.screen = focus.tab = null;
  },
};

function tabShown(tab: string, previous: string | null, state: NavigationState) {
  const category = tab === 'Community' ? telemetry.getCommunityTab(state) : undefined;
  sessionEvents.initiatedSession({ sessionName: sessionName(tab), category });
  if (!OnboardingManager.getAppLoadedStatus()) return;
  screens.screenView(tab, tab);
  focus.tab = tab;
  if (previous) sessionEvents.endedSession({ sessionName: sessionName(previous) });
  EventEmitterManager.emit(null, Constants.NAV.GLOBAL_NAV_CHANGE, tab);
}
