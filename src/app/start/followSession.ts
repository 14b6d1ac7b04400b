import { accountEvents } from '@/analytics/events/accounts';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventName } from '@/core/events';
import { KVLogger } from '@/core/KVLogger';
import type { User } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { endedTokens } from '@/features/account/session/endedTokens';
import { canOpen, navigationRef } from '@/nav/navigationRef';
import { closeDialogs, keepTopDialog } from '@/platform/dialogRequests';
import { startPicture } from '@/platform/startPicture';
import { phase } from '@/session/phase';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { unsent } from '@/session/unsent';
import { rest } from '../fetchRest';
import { rootNavigation } from '../nav/RootNavigation';

/** The first load after a sign-up keeps "Personalizing for you" on the screen for this much longer. */
const FIRST_LOAD_MS = 2000;
/** What the last run has left unsent may hold up a start for so long. */
const LEFT_MS = 1500;
/** Accounts from before the interests existed never had to choose any. */
const INTERESTS_SINCE = new Date(2019, 3, 23);

/** Whether an account has all that the tabs need. */
const isProfiled = ({ interestProfile, createDate }: User) =>
  !!interestProfile || (!!createDate && new Date(createDate) < INTERESTS_SINCE);
const isSetUp = () => isProfiled(session.user) && !OnboardingManager.isSetUpUnderWay();

/** While what the last run has left unsent goes out. */
let left: Promise<void> | undefined;

/** Loads what the tabs show. Also the way to try again. */
export function loadUserData() {
  const isSameSession = session.createCheck();
  rest.use(async ({ globalRootStore }) => {
    const { itemStore, todayStore } = globalRootStore;
    if (left) await left;
    if (!isSameSession()) return;
    // The cards depend on the interests: who still has to choose some gets them afterwards.
    const cards = !todayStore.todayFeedFetched && isSetUp() ? todayStore.initialize() : undefined;
    void itemStore.initialize();
    // Nobody plays before the first card is there, and a browser sends only a few requests at a time.
    void Promise.all([startPicture.hasLeft, cards]).then(() => {
      if (isSameSession()) void globalRootStore.arcadeStore.initialize();
    });
  });
}

function load() {
  phase.enter('loading');
  loadUserData();
}

/** The items are there: on to the tabs, or to the set-up that the account lacks. */
function arrive() {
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
    first ? FIRST_LOAD_MS : 0,
  );
}

/** The set-up stands among the signed-out screens: without this its page would stay when the session has ended. */
function leaveSetUp() {
  if (!canOpen('Welcome') || navigationRef.getCurrentRoute()?.name === 'Welcome') return;
  rootNavigation.reset({ index: 0, routes: [{ name: 'Welcome' }] });
}

/** To the tabs, or to what they still need. */
function goOn() {
  if (processState.initialItemsReceived) arrive();
  else load();
}

/** The screens of a sign-in have gone with their window: what they had left to ask can wait, as after a restart. */
export function leaveLostSignIn() {
  if (phase.current === 'signingIn' && session.signedIn) goOn();
}

let deniedBefore = false;

/** The server refuses this session: one logout and one alert, however many requests were refused. */
function onDenied() {
  if (deniedBefore) return;
  deniedBefore = true;
  unsent.keep();
  AuthManager.logOut();
  KVLogger.errorAlert('Authorization Error', 'There was a problem. Please login again.');
  keepTopDialog();
}

/** Sends what the user hadn't sent when the server ended their last session. */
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
  deniedBefore = false;
  endedTokens.resend();
  void sendUnsent();
}

const { EVENTS, HEARTBEAT_EVENTS } = Constants;

const RULES: [event: EventName, rule: () => void][] = [
  // The signed-out screens stay until they say that they have finished.
  [
    EVENTS.WELCOME_COMPLETE,
    () => {
      if (!session.signedIn || phase.current === 'main') return;
      OnboardingManager.markSetUpOver();
      // Not every set-up leads past the page that does this.
      accountEvents.setupPostRegistrationTrackingIfNeeded();
      goOn();
    },
  ],
  [EVENTS.INITIAL_ITEMS_RECEIVED, () => phase.current === 'loading' && arrive()],
  [EVENTS.LOGGED_OUT, onSignedOut],
  [EVENTS.LOG_OUT, leaveSetUp],
  [EVENTS.GATEKEEPER_DENIED_REQUEST, onDenied],
  [HEARTBEAT_EVENTS.LOGGED_IN, onSignedIn],
];

/** Moves the app from phase to phase as the session changes, until the returned function is called. */
export function followSession() {
  const subscriptions = RULES.map(([event, rule]) => EventEmitterManager.addListener(null, event, rule));
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

const late = () => new Promise<boolean>((resolve) => setTimeout(() => resolve(true), LEFT_MS));

/** Sends what the last run has left; what the app asks for after that has it already. */
const sendFirst = () =>
  new Promise<void>((resolve) => {
    const isSameSession = session.createCheck();
    rest.use(async ({ globalRootStore, sendLeft }) => {
      const sending = sendLeft().catch(() => false);
      const isLate = await Promise.race([sending.then(() => false), late()]);
      left = undefined;
      resolve();
      if (isLate && (await sending) && isSameSession()) void globalRootStore.itemStore.fetchSessionItems();
    });
  });

/** Where the app goes once it has started. */
export function leaveStart() {
  endedTokens.resend();
  if (!session.signedIn) return phase.enter('signedOut');
  left = sendFirst();
  load();
}
