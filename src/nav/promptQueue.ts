import { OnboardingEvent } from '@/core/models/OnboardingEvent';
import type { User } from '@/core/types';
import { aboveNav } from './aboveNav';
import { push } from './navigationRef';
import { overlays } from './overlays';
import type { RouteName, RouteParams } from './params';

interface Prompt {
  /** The lowest one is shown. */
  priority: number;
  show(): void;
}

/** Prompts that are asked for within this time are weighed against each other. */
const WAIT_MS = 2000;
const SCREEN_PRIORITY = 5;
const MESSAGE_PRIORITY = 2;
const FRIENDS_PRIORITY = 6;

let prompts: Prompt[] = [];
let timer: ReturnType<typeof setTimeout> | null = null;
let isOff = false;

function showFirst() {
  timer = null;
  isOff = false;
  const [first] = prompts.toSorted((one, other) => one.priority - other.priority);
  prompts = [];
  first?.show();
}

function add(prompt: Prompt) {
  prompts.push(prompt);
  if (!timer && !isOff) timer = setTimeout(showFirst, WAIT_MS);
}

/** Shows one prompt at a time: of those that come together the most important; the others may be offered again later. */
export const promptQueue = {
  /** Whether a prompt may be offered now that can just as well come another time. */
  isFree: () => !timer && !isOff,

  /** A short message over whatever screen is open. */
  showInAppMessage: (type: string, data?: ConstructorParameters<typeof OnboardingEvent>[1]) =>
    add({
      priority: MESSAGE_PRIORITY,
      show: () => overlays.open('inAppMessage', new OnboardingEvent(type, data)),
    }),

  /** Friends who are here too. */
  showFacebookFriendModal: (friends: User[]) =>
    add({
      priority: FRIENDS_PRIORITY,
      show: () => overlays.open('facebookFriends', friends),
    }),

  /** A screen that nobody asked for; one that doesn't exist yet is no loss. */
  showModalWithoutConflict<N extends RouteName>(name: N, params?: RouteParams[N]) {
    if (aboveNav.isBuilt(name)) add({ priority: SCREEN_PRIORITY, show: () => push(name, params) });
  },

  /** Somebody who follows a link wants to see what it leads to. */
  disableAllWalkthroughs: () => void (isOff = true),
  enableAllWalkthroughs: () => void (isOff = false),

  /** After a sign-out. */
  reset: () => void (prompts = []),
};
