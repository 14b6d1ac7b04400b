import type { AppStateStatus } from 'react-native';
import { PreferenceService } from '@/api/PreferenceService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { idOf } from '@/core/refs';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { updates } from '@/platform/updates';
import { UserManager } from '@/records/UserManager';
import { afterStart } from '@/session/afterStart';
import { CacheManager } from '@/session/cache/CacheManager';
import { stored } from '@/session/cache/stored';
import { drafts } from '@/session/drafts';
import { ownership } from '@/session/ownership';
import { phase } from '@/session/phase';
import { session } from '@/session/session';
import { stageList } from '@/session/stages/stageList';
import { rest } from '../fetchRest';
import { rootNavigation } from '../nav/RootNavigation';
import { loadUserData } from './followSession';
import { refreshToken } from './refreshToken';

const NEW_SESSION_MS = 20 * 60_000;

/** Reloads all data when the user returns to the running app on a new day. Otherwise, loads only missing cards. */
async function refreshForTheDay() {
  if (await refreshToken.isValid()) return rest.here?.globalRootStore.todayStore.loadMissing();
  refreshToken.renew();
  EventEmitterManager.emit(null, Constants.APP_REFRESH);
  if (!session.signedIn || phase.current !== 'main') return;
  const stores = rest.here?.globalRootStore;
  // Games come last, because browsers send only a few requests at a time.
  void stores?.todayStore.initialize().then(session.unlessEnded(() => void stores.arcadeStore.initialize()));
  void stores?.itemStore.resetAndFetchUserItems();
}

const idsOf = (records?: Parameters<typeof idOf>[0][]) => String(records?.map(idOf));

/** Sends the changes that the last run has left before fetching the user's items and lists, so that they contain them. */
async function fetchOwnThings() {
  const isSameSession = session.createCheck();
  await rest.here?.retryLeft().catch(() => {});
  if (!isSameSession()) return;
  void rest.here?.globalRootStore.itemStore.fetchSessionItems();
  rest.here?.globalRootStore.listStore.refetchLoadedLists();
}

/**
 * Fetches what the user has changed on other devices or in other tabs. Not called at startup, which loads most of it
 * anyway.
 */
function fetchChanges() {
  const { clubs, asks, blockedUsers, following = [] } = session.user;
  const unlocked = String(ownership.getUnlockedCategories());
  void drafts.restore();
  void stageList.load();
  AuthManager.refreshCurrentUser((user) => {
    if (!user) return;
    // The Friends tab adds and removes posts accordingly.
    const { following: now = [] } = user;
    const [added, removed] = [now.filter((id) => !following.includes(id)), following.filter((id) => !now.includes(id))];
    if (removed.length) EventEmitterManager.emit(null, Constants.EVENTS.PROFILE_UNFOLLOWED, removed);
    if (added.length) EventEmitterManager.emit(null, Constants.EVENTS.PROFILE_FOLLOWED, added);
    if (idsOf(user.clubs) !== idsOf(clubs)) EventEmitterManager.emit(null, Constants.DISCOVER_BANDS.MY_CLUBS);
    if (idsOf(user.asks) !== idsOf(asks)) void rest.here?.globalRootStore.askStore.fetchMyAsksForCategory('All');
    for (const id of user.blockedUsers ?? []) if (!blockedUsers?.includes(id)) PreferenceService.dropPostsOf(id);
    if (phase.current === 'main' && String(ownership.getUnlockedCategories()) !== unlocked)
      void rest.here?.globalRootStore.todayStore.initialize();
  });
  if (phase.current !== 'main') return;
  UserManager.loadFollowedTags(() => {});
  void PreferenceService.followOtherDevices();
  void fetchOwnThings();
}

/** When this window was last used. The stored date also changes when the user is active in another browser tab. */
let lastUsedHere: Date | undefined;

async function onActive(now: Date, isStart: boolean, wasActive: boolean) {
  const last = (await stored.date(Constants.LAST_ACTIVE_SESSION_DATE)) ?? now;
  if (!session.signedIn) return;
  const { _id: userId } = await AuthManager.getCurrentUser();
  if (phase.current === 'setUp' && (await OnboardingManager.isSetUpOverElsewhere())) return updates.restart();
  EventEmitterManager.emit(null, Constants.APP_EVENTS.RESUME);
  if (!isStart) fetchChanges();
  // The Today tab may show cards that were stored earlier today, including some that the user has muted on another
  // device since.
  else afterStart(() => void PreferenceService.followOtherDevices());
  void refreshForTheDay();
  if (now.getTime() - (lastUsedHere ?? last).getTime() >= NEW_SESSION_MS) {
    // A link turns off optional prompts, but only for the visit that it started.
    if (!DeeplinkManager.hasOpenedLinkRecently()) OnboardingManager.enableAllWalkthroughs();
    const eventType = Constants.HEARTBEAT_EVENTS.SESSION_ACTIVE;
    EventEmitterManager.emit(null, eventType, { eventType, payload: { userId, action: eventType, sessionDate: now } });
  }
  // Open the Today tab on the first visit of each day, unless the user is still using the app or has returned through a
  // link to another tab.
  const isOnLinkedTab = DeeplinkManager.hasOpenedLinkToday() && rootNavigation.currentIndex === 0;
  if (now.toDateString() !== last.toDateString() && !wasActive && !isOnLinkedTab)
    rootNavigation.navigateMainTab('Today');
  // The last load may have failed.
  if (phase.current === 'loading') loadUserData();
}

/**
 * Makes the JavaScript engine of phones notice a new time zone. It stores the offsets of all dates that it has converted
 * to local time, and compares the time zone only when it converts a new one. So convert a date that the app never uses.
 */
const noticeTimeZone = () => new Date(Date.UTC(2030, 0, Math.random() * 2500)).getTimezoneOffset();

let lastState: AppStateStatus | undefined;

/**
 * Called when the app starts, when it moves to the foreground or background, and when the device is online again. In
 * browsers, also when the user continues after a short break.
 */
export async function onAppState(state: AppStateStatus, isStart = false) {
  noticeTimeZone();
  const now = new Date();
  const wasActive = lastState === 'active';
  lastState = state;
  if (state === 'active') await onActive(now, isStart, wasActive).catch(() => {});
  lastUsedHere = now;
  CacheManager.setItem(Constants.LAST_ACTIVE_SESSION_DATE, now);
}
