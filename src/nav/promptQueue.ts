import { OnboardingEvent } from '@/core/models/OnboardingEvent';
import type { User } from '@/core/types';
import { isDialogOpen } from '@/platform/dialogRequests';
import { dialogs } from '@/platform/dialogs';
import { startGrace } from '@/platform/doubleTaps';
import { modalFocus } from '@/platform/modalFocus';
import { walkthrough, type WalkthroughStep } from '@/platform/walkthrough';
import { navigationRef, push } from './navigationRef';
import { overlays } from './overlays';
import type { RouteName, RouteParams } from './params';

interface Moment {
  /** Called before the prompt appears. If it returns false, the prompt is discarded. */
  isDue?(): boolean;
  /** Whether the prompt would disturb the user now. If so, it waits. */
  isUntimely?(): boolean;
}

interface Prompt extends Moment {
  /** The lowest value comes first. */
  priority: number;
  show(): void;
  /** Waits for the other prompts instead of being discarded. */
  isPatient?: boolean;
}

/** Prompts that are added within this time are sorted by priority. */
const PROMPT_DELAY_MS = 2000;
/** For tips and alerts. Short, because they refer to what is visible or has just happened. */
const TIP_DELAY_MS = 100;

const PRIORITY = { alert: 1, message: 2, tutorial: 3, tip: 4, screen: 5, friends: 6 };

let prompts: Prompt[] = [];
let timer: ReturnType<typeof setTimeout> | null = null;
let isPaused = false;
/** Open prompts, dialogs and sheets. */
const openPrompts = new Set<object>();

const isOccupied = () => openPrompts.size > 0 || isDialogOpen();

const COMPOSERS = /^(Create|Edit|ItemSelection|AddRecommendationTip)/;
const isWriting = () =>
  modalFocus.isInField() || (navigationRef.isReady() && COMPOSERS.test(String(navigationRef.getCurrentRoute()?.name)));

function showFirst() {
  timer = null;
  prompts = prompts.filter(({ isDue }) => isDue?.() ?? true);
  // Messages are small and can appear at any time. All other prompts wait until nothing else is open.
  const [first] = prompts
    .filter(({ priority, isUntimely }) => priority === PRIORITY.message || !(isOccupied() || isUntimely?.()))
    .sort((one, other) => one.priority - other.priority);
  if (first) prompts = prompts.filter((prompt) => prompt !== first && prompt.isPatient);
  if (prompts.length) timer = setTimeout(showFirst, PROMPT_DELAY_MS);
  if (!first?.isPatient && !prompts.some(({ isPatient }) => !isPatient)) isPaused = false;
  if (first && first.priority !== PRIORITY.message) startGrace();
  first?.show();
}

function add(prompt: Prompt, wait = PROMPT_DELAY_MS) {
  if (isPaused && !prompt.isPatient) return;
  prompts.push(prompt);
  timer ??= setTimeout(showFirst, wait);
}

/**
 * Shows one prompt at a time. If several are added together, the most important one wins and the others are discarded,
 * unless they are patient.
 */
export const promptQueue = {
  /** Whether a prompt, dialog or sheet is open. */
  isOccupied,

  /** Whether an optional prompt can be offered now. */
  isFree: () => !isPaused && !isOccupied() && prompts.every(({ isUntimely }) => isUntimely?.()),

  /**
   * Call this in an effect when a prompt, dialog or sheet appears. The next prompt waits until the returned function is
   * called. `Layer` does this automatically.
   */
  hold() {
    const one = {};
    openPrompts.add(one);
    return () => void openPrompts.delete(one);
  },

  /**
   * Shows a short message on top of the current screen. Set `isPatient` if it confirms what the user has done, so that
   * it isn't discarded.
   */
  showInAppMessage: (type: string, data?: ConstructorParameters<typeof OnboardingEvent>[1], isPatient = false) =>
    add({
      priority: PRIORITY.message,
      isPatient,
      show: () => overlays.open('inAppMessage', new OnboardingEvent(type, data)),
    }),

  showTutorial: (type: string) =>
    add({
      priority: PRIORITY.tutorial,
      show: () => overlays.open('tutorial', new OnboardingEvent(type)),
    }),

  showFacebookFriendModal: (friends: User[]) =>
    add({
      priority: PRIORITY.friends,
      show: () => overlays.open('facebookFriends', friends),
    }),

  /** Shows an alert about something that has just happened, such as the start of an event. */
  alert: (title: string, message?: string, moment?: Moment) =>
    add(
      {
        ...moment,
        priority: PRIORITY.alert,
        isPatient: true,
        show() {
          const letNextCome = promptQueue.hold();
          dialogs.alert(title, message, [{ text: 'OK', style: 'cancel', onPress: letNextCome }], { cancelable: false });
        },
      },
      TIP_DELAY_MS,
    ),

  startWalkthrough: (steps: WalkthroughStep[]) =>
    add(
      { priority: PRIORITY.tip, show: () => walkthrough.start(steps), isDue: () => !modalFocus.isInField() },
      TIP_DELAY_MS,
    ),

  /** Shows tips after everything that is open has closed, if they are still due. */
  startWalkthroughInTurn: (steps: WalkthroughStep[], { isDue, isUntimely }: Moment = {}) =>
    add(
      {
        priority: PRIORITY.tip,
        isPatient: true,
        show: () => walkthrough.start(steps),
        isDue,
        isUntimely: () => isWriting() || !!isUntimely?.(),
      },
      TIP_DELAY_MS,
    ),

  /**
   * Queues a prompt that waits for others instead of being discarded. It appears when its turn has come and the user
   * isn't typing.
   */
  showInTurn: (show: () => void, { isDue, isUntimely }: Moment = {}) =>
    add({
      priority: PRIORITY.screen,
      isPatient: true,
      show,
      isDue,
      isUntimely: () => isWriting() || !!isUntimely?.(),
    }),

  /**
   * Opens an optional screen. It is discarded if it isn't due when its turn comes. By default, it waits while the user is
   * typing, for example a comment.
   */
  showModalWithoutConflict<N extends RouteName>(
    name: N,
    params?: RouteParams[N],
    { isDue, isUntimely = modalFocus.isInField }: Moment = {},
  ) {
    add({ priority: PRIORITY.screen, show: () => push(name, params), isDue, isUntimely });
  },

  /**
   * Ends the current tips and ignores new optional prompts, for example so that nothing covers the page of a link that
   * the user has opened.
   */
  disableAllWalkthroughs() {
    isPaused = true;
    walkthrough.end();
  },
  enableAllWalkthroughs: () => void (isPaused = false),

  /** Called after sign-out. Also allows new prompts if the previous user had disabled them by opening a link. */
  reset() {
    prompts = [];
    openPrompts.clear();
    isPaused = false;
    walkthrough.end();
  },
};
