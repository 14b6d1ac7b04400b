import { accountEvents } from '@/analytics/events/accounts';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventName } from '@/core/events';
import { KVLogger } from '@/core/KVLogger';
import type { User } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { endedTokens } from '@/features/account/session/endedTokens';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { canOpen, navigationRef } from '@/nav/navigationRef';
import { closeDialogs, keepTopDialog } from '@/platform/dialogRequests';
import { startPicture } from '@/platform/startPicture';
import { phase } from '@/session/phase';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { unsent } from '@/session/unsent';
import { rest } from '../fetchRest';
import { rootNavigation } from '../nav/RootNavigation';
import type * as Rest from '../rest';

/** How long "Personalizing for you" stays visible after the first load has finished. */
const FIRST_LOAD_DELAY_MS = 2000;
/** How long unsent changes from the last run may delay startup. */
const UNSENT_TIMEOUT_MS = 1500;
/** Accounts that were created before this day never had to choose interests. */
const INTERESTS_SINCE = new Date(2019, 3, 23);

/** Returns whether an account has interests, or is so old that it needs none. */
const isProfiled = ({ interestProfile, createDate }: User) =>
  !!interestProfile || (!!createDate && new Date(createDate) < INTERESTS_SINCE);
const isSetUp = () => isProfiled(session.user) && !OnboardingManager.isSetUpUnderWay();

/** Whether the last run may have left unsent changes. */
let mayHaveLeftovers = false;
/** Resolves when the unsent changes have been sent, or after `UNSENT_TIMEOUT_MS`. */
let unsentChanges: Promise<void> | undefined;

/** Loads the data for the tabs. Also called to retry. */
export function loadUserData() {
  const isSameSession = session.createCheck();
  rest.use(async (all) => {
    const { globalRootStore } = all;
    const { itemStore, todayStore } = globalRootStore;
    if (mayHaveLeftovers) unsentChanges = resendLeftovers(all);
    mayHaveLeftovers = false;
    if (unsentChanges) await unsentChanges;
    if (!isSameSession()) return;
    // The cards depend on the interests. During the setup, they load after the user has chosen some.
    const cards = !todayStore.todayFeedFetched && isSetUp() ? todayStore.initialize() : undefined;
    void itemStore.initialize();
    // Games come last, because browsers send only a few requests at a time.
    void Promise.all([startPicture.hasLeft, cards]).then(() => {
      if (isSameSession()) void globalRootStore.arcadeStore.initialize();
    });
  });
}

function load() {
  phase.enter('loading');
  loadUserData();
}

/** Called when the items have loaded. Opens the tabs or the setup. */
function onItemsLoaded() {
  const isSameSession = session.createCheck();
  const first = !OnboardingManager.getAppLoadedStatus();
  if (first) phase.enter('loading');
  setTimeout(
    () => {
      if (!isSameSession()) return;
      const ready = isSetUp();
      if (!ready) OnboardingManager.markSetUpUnderWay();
      phase.enter(ready ? 'main' : 'setUp');
      if (first) OnboardingManager.setAppLoadedStatusComplete();
    },
    first ? FIRST_LOAD_DELAY_MS : 0,
  );
}

/**
 * Closes the setup when the session ends. It would stay open otherwise, because it is part of the signed-out screens.
 */
function leaveSetUp() {
  if (!canOpen('Welcome') || navigationRef.getCurrentRoute()?.name === 'Welcome') return;
  rootNavigation.reset({ index: 0, routes: [{ name: 'Welcome' }] });
}

/** Opens the tabs or the setup if the user's items have loaded. Loads the user's data otherwise. */
function finishSignIn() {
  if (processState.initialItemsReceived) onItemsLoaded();
  else load();
}

/**
 * Call when the user returns after Android has closed the window with the sign-in screens. Skips the remaining screens,
 * as after a restart.
 */
export function finishInterruptedSignIn() {
  if (phase.current === 'signingIn' && session.signedIn) finishSignIn();
}

let isRejected = false;

/**
 * Called when the server has rejected the session. Signs out once and shows one alert, however many requests failed.
 */
function onDenied() {
  if (isRejected) return;
  isRejected = true;
  unsent.keep();
  DeeplinkManager.keepRecentLink();
  AuthManager.logOut();
  KVLogger.errorAlert('Authorization Error', 'There was a problem. Please login again.');
  keepTopDialog();
}

/** Sends the changes that were still unsent when the server ended the user's last session. */
async function sendUnsent() {
  const isSameSession = session.createCheck();
  if (!(await unsent.restore()) || !isSameSession()) return;
  rest.use(async ({ globalRootStore, sendLeft }) => {
    if ((await sendLeft()) && isSameSession()) void globalRootStore.itemStore.fetchSessionItems();
  });
}

function onSignedOut() {
  closeDialogs();
  phase.enter('signedOut');
}

function onSignedIn() {
  isRejected = false;
  endedTokens.resend();
  void sendUnsent();
}

const { EVENTS, HEARTBEAT_EVENTS } = Constants;

const RULES: [event: EventName, rule: () => void][] = [
  // The signed-out screens stay open until they emit this event.
  [
    EVENTS.WELCOME_COMPLETE,
    () => {
      if (!session.signedIn || phase.current === 'main') return;
      OnboardingManager.markSetUpOver();
      // Report the sign-up here, because not every path through the setup does.
      accountEvents.setupPostRegistrationTrackingIfNeeded();
      finishSignIn();
    },
  ],
  [EVENTS.INITIAL_ITEMS_RECEIVED, () => phase.current === 'loading' && onItemsLoaded()],
  [EVENTS.LOGGED_OUT, onSignedOut],
  [EVENTS.LOG_OUT, leaveSetUp],
  [EVENTS.GATEKEEPER_DENIED_REQUEST, onDenied],
  [HEARTBEAT_EVENTS.LOGGED_IN, onSignedIn],
];

/** Changes the phase whenever the session changes. Returns a function that stops this. */
export function followSession() {
  const subscriptions = RULES.map(([event, rule]) => EventEmitterManager.addListener(null, event, rule));
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

const late = () => new Promise<boolean>((resolve) => setTimeout(() => resolve(true), UNSENT_TIMEOUT_MS));

/** Sends unsent changes from the last run before any data is loaded, so that the data contains them. */
async function resendLeftovers({ globalRootStore, sendLeft }: typeof Rest) {
  const isSameSession = session.createCheck();
  const sending = sendLeft().catch(() => false);
  const isLate = await Promise.race([sending.then(() => false), late()]);
  unsentChanges = undefined;
  if (!isLate) return;
  void sending.then((isSent) => isSent && isSameSession() && void globalRootStore.itemStore.fetchSessionItems());
}

export function enterFirstPhase() {
  endedTokens.resend();
  if (!session.signedIn) return phase.enter('signedOut');
  mayHaveLeftovers = true;
  load();
}
