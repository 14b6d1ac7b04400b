import { OnboardingEvent } from '@/core/models/OnboardingEvent';
import type { User } from '@/core/types';
import { modalFocus } from '@/platform/modalFocus';
import { walkthrough, type WalkthroughStep } from '@/platform/walkthrough';
import { push } from './navigationRef';
import { overlays } from './overlays';
import type { RouteName, RouteParams } from './params';

interface Prompt {
  /** The lowest one is shown. */
  priority: number;
  show(): void;
  /** Asked when it could be shown. */
  isDue?(): boolean;
}

/** Prompts that are asked for within this time are weighed against each other. */
const WAIT_MS = 2000;
/** A tip points at what the user sees now. */
const TIP_MS = 100;

const PRIORITY = { message: 2, tutorial: 3, tip: 4, screen: 5, friends: 6 };

let prompts: Prompt[] = [];
let timer: ReturnType<typeof setTimeout> | null = null;
let isOff = false;
/** The prompts that the user has before them. */
const shown = new Set<object>();

function showFirst() {
  const [first] = prompts.filter(({ isDue }) => isDue?.() ?? true).sort((one, other) => one.priority - other.priority);
  // A message is small and may come at any time; all else waits until the user is done with the last one.
  if (first && first.priority !== PRIORITY.message && shown.size) {
    timer = setTimeout(showFirst, WAIT_MS);
    return;
  }
  timer = null;
  isOff = false;
  prompts = [];
  first?.show();
}

function add(prompt: Prompt, wait = WAIT_MS) {
  prompts.push(prompt);
  if (!timer && !isOff) timer = setTimeout(showFirst, wait);
}

/** Shows one prompt at a time: of those that come together the most important; the others may be offered again later. */
export const promptQueue = {
  /** Whether a prompt may be offered now that can just as well come another time. */
  isFree: () => !timer && !isOff && !shown.size,

  /** Called by a prompt that has appeared, for an effect: the next one waits until the function that this gives is called. */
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

  /** Tips that point at elements of the page, one after another. */
  startWalkthrough: (steps: WalkthroughStep[]) =>
    add({ priority: PRIORITY.tip, show: () => walkthrough.start(steps), isDue: () => !modalFocus.isInField() }, TIP_MS),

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
    isOff = false;
    walkthrough.end();
  },
};
