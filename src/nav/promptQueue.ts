import { OnboardingEvent } from '@/core/models/OnboardingEvent';
import type { User } from '@/core/types';
import { isDialogOpen } from '@/platform/dialogRequests';
import { dialogs } from '@/platform/dialogs';
import { modalFocus } from '@/platform/modalFocus';
import { walkthrough, type WalkthroughStep } from '@/platform/walkthrough';
import { navigationRef, push } from './navigationRef';
import { overlays } from './overlays';
import type { RouteName, RouteParams } from './params';

interface Moment {
  /** Asked when it could be shown; one that is no longer due never comes. */
  isDue?(): boolean;
  /** Whether it would disturb what the user does now, and so waits. */
  isUntimely?(): boolean;
}

interface Prompt extends Moment {
  /** The lowest one is shown. */
  priority: number;
  show(): void;
  /** Comes after the others, not another time. */
  isPatient?: boolean;
}

/** Prompts that are asked for within this time are weighed against each other. */
const WAIT_MS = 2000;
/** A tip points at what the user sees now. */
const TIP_MS = 100;

const PRIORITY = { alert: 1, message: 2, tutorial: 3, tip: 4, screen: 5, friends: 6 };

let prompts: Prompt[] = [];
let timer: ReturnType<typeof setTimeout> | null = null;
let isOff = false;
/** The prompts, dialogs and sheets that the user has before them. */
const shown = new Set<object>();

const isOccupied = () => shown.size > 0 || isDialogOpen();

const COMPOSERS = /^(Create|Edit|ItemSelection|AddRecommendationTip)/;
const isWriting = () =>
  modalFocus.isInField() || (navigationRef.isReady() && COMPOSERS.test(String(navigationRef.getCurrentRoute()?.name)));

function showFirst() {
  timer = null;
  prompts = prompts.filter(({ isDue }) => isDue?.() ?? true);
  // A message is small and may come at any time; all else waits until the user is done with the last one.
  const [first] = prompts
    .filter(({ priority, isUntimely }) => priority === PRIORITY.message || !(isOccupied() || isUntimely?.()))
    .sort((one, other) => one.priority - other.priority);
  if (first) prompts = prompts.filter((prompt) => prompt !== first && prompt.isPatient);
  if (prompts.length) timer = setTimeout(showFirst, WAIT_MS);
  if (!first?.isPatient && !prompts.some(({ isPatient }) => !isPatient)) isOff = false;
  first?.show();
}

function add(prompt: Prompt, wait = WAIT_MS) {
  if (isOff && !prompt.isPatient) return;
  prompts.push(prompt);
  timer ??= setTimeout(showFirst, wait);
}

/** Shows one prompt at a time: of those that come together the most important; the others may be offered again later. */
export const promptQueue = {
  /** Whether a prompt may be offered now that can just as well come another time. */
  isFree: () => !isOff && !isOccupied() && prompts.every(({ isUntimely }) => isUntimely?.()),

  /**
   * Called by a prompt, dialog or sheet that has appeared, for an effect: the next prompt waits until the function that
   * this gives is called. A `Layer` does it by itself.
   */
  hold() {
    const one = {};
    shown.add(one);
    return () => void shown.delete(one);
  },

  /** A short message over whatever screen is open. */
  showInAppMessage: (type: string, data?: ConstructorParameters<typeof OnboardingEvent>[1]) =>
    add({
      priority: PRIORITY.message,
      show: () => overlays.open('inAppMessage', new OnboardingEvent(type, data)),
    }),

  /** A card that explains one thing when the user first meets it. */
  showTutorial: (type: string) =>
    add({
      priority: PRIORITY.tutorial,
      show: () => overlays.open('tutorial', new OnboardingEvent(type)),
    }),

  /** Friends who are here too. */
  showFacebookFriendModal: (friends: User[]) =>
    add({
      priority: PRIORITY.friends,
      show: () => overlays.open('facebookFriends', friends),
    }),

  /** An alert about what has happened meanwhile. */
  alert: (title: string, message?: string) =>
    add(
      {
        priority: PRIORITY.alert,
        isPatient: true,
        show() {
          const letNextCome = promptQueue.hold();
          dialogs.alert(title, message, [{ text: 'OK', style: 'cancel', onPress: letNextCome }], { cancelable: false });
        },
      },
      TIP_MS,
    ),

  /** Tips that point at elements of the page, one after another. */
  startWalkthrough: (steps: WalkthroughStep[]) =>
    add({ priority: PRIORITY.tip, show: () => walkthrough.start(steps), isDue: () => !modalFocus.isInField() }, TIP_MS),

  /** Tips that come after what the user has before them, as long as they are due. */
  startWalkthroughInTurn: (steps: WalkthroughStep[], isDue?: () => boolean) =>
    add(
      {
        priority: PRIORITY.tip,
        isPatient: true,
        show: () => walkthrough.start(steps),
        isDue,
        isUntimely: isWriting,
      },
      TIP_MS,
    ),

  /** Anything else that must neither get lost nor disturb: it waits for its turn, and while the user writes. */
  showInTurn: (show: () => void, { isDue, isUntimely }: Moment = {}) =>
    add({
      priority: PRIORITY.screen,
      isPatient: true,
      show,
      isDue,
      isUntimely: () => isWriting() || !!isUntimely?.(),
    }),

  /** A screen that nobody asked for. What is no longer due when its turn comes may be offered another time. */
  showModalWithoutConflict<N extends RouteName>(name: N, params?: RouteParams[N], isDue?: () => boolean) {
    add({ priority: PRIORITY.screen, show: () => push(name, params), isDue });
  },

  /** Somebody who follows a link wants to see what it leads to. */
  disableAllWalkthroughs() {
    isOff = true;
    walkthrough.end();
  },
  enableAllWalkthroughs: () => void (isOff = false),

  /** After a sign-out. The next user has followed no link yet. */
  reset() {
    prompts = [];
    shown.clear();
    isOff = false;
    walkthrough.end();
  },
};
