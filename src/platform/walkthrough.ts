import { useSyncExternalStore, type ReactElement } from 'react';
import type { View, ViewStyle } from 'react-native';

export interface TooltipSettings {
  /** The bubble; `left` moves it sideways. */
  contentStyle?: ViewStyle;
  /** Room between the element and the bubble. */
  childContentSpacing?: number;
  /** Leaves the element bright while the rest of the screen is dimmed. */
  showChildInTooltip?: boolean;
  /** Dims the screen. */
  backgroundColor?: string;
}

export interface WalkthroughStep {
  /** The id of the anchor that the bubble points at. */
  id: string;
  content: ReactElement;
  placement?: 'top' | 'bottom' | 'center';
  tooltip?: TooltipSettings;
  /** The step shows only after this event has been dispatched. */
  waitFor?: string;
}

interface State {
  steps: WalkthroughStep[];
  current: WalkthroughStep | null;
  /** The event that the current step still waits for. */
  waitsFor?: string;
  /** The elements that are on a screen, the newest last: a page may lie over another of its kind. */
  anchors: readonly { id: string; view: View }[];
}

/** An element that isn't there by then doesn't come, or comes when nobody expects a tip. */
const ELEMENT_MS = 1000;

let state: State = { steps: [], current: null, anchors: [] };
let deadline: ReturnType<typeof setTimeout> | undefined;
const watchers = new Set<() => void>();

const anchorOf = ({ current, anchors }: State) => anchors.findLast(({ id }) => id === current?.id)?.view;

function change(next: Partial<State>) {
  state = { ...state, ...next };
  for (const watcher of Array.from(watchers)) watcher();
}

function expectElement() {
  clearTimeout(deadline);
  const { current, waitsFor } = state;
  if (current && !waitsFor) deadline = setTimeout(() => anchorOf(state) || walkthrough.end(), ELEMENT_MS);
}

function show(step?: WalkthroughStep) {
  change({ current: step ?? null, waitsFor: step?.waitFor });
  expectElement();
}

/** Leads through the elements of a screen, one bubble after another. */
export const walkthrough = {
  start(steps: WalkthroughStep[]) {
    change({ steps });
    show(steps[0]);
  },
  goTo: (id: string) => show(state.steps.find((step) => step.id === id)),
  end() {
    change({ steps: [] }); // first: what closes now may ask for its next step
    show();
  },
  /** A touch beside the bubble: it goes, and the bubble's own content decides whether another follows. */
  dismiss: () => show(),
  dispatch(event: string) {
    if (state.waitsFor !== event) return;
    change({ waitsFor: undefined });
    expectElement();
  },
};

/** Says that an element is on a screen, until the function that this gives is called. */
export function addAnchor(id: string, view: View) {
  const anchor = { id, view };
  change({ anchors: [...state.anchors, anchor] });
  return () => {
    change({ anchors: state.anchors.filter((one) => one !== anchor) });
    expectElement();
  };
}

/** Whether an element is on a screen. */
export const isAnchored = (id: string) => state.anchors.some((anchor) => anchor.id === id);

const subscribe = (watcher: () => void) => {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
};

/** The step to be shown now, with its element; null while there is none or the element is not on the screen. */
export function useShownStep() {
  const now = useSyncExternalStore(subscribe, () => state);
  const anchor = now.waitsFor ? undefined : anchorOf(now);
  return now.current && anchor ? { step: now.current, anchor } : null;
}
