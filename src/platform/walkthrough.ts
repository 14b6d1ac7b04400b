import { useSyncExternalStore, type ReactElement } from 'react';
import type { View, ViewStyle } from 'react-native';

export interface TooltipSettings {
  /** Style of the bubble. `left` moves it horizontally. */
  contentStyle?: ViewStyle;
  /** Distance between the element and the bubble. */
  childContentSpacing?: number;
  /** Keeps the element bright while the rest of the screen is dimmed. */
  showChildInTooltip?: boolean;
  /** Color of the dimmed screen. */
  backgroundColor?: string;
}

export interface WalkthroughStep {
  /** Id of the anchor that the bubble points to. */
  id: string;
  content: ReactElement;
  placement?: 'top' | 'bottom' | 'center';
  tooltip?: TooltipSettings;
  /** An event that must be dispatched before the step is shown. */
  waitFor?: string;
}

interface State {
  steps: WalkthroughStep[];
  current: WalkthroughStep | null;
  waitsFor?: string;
  /** Mounted anchors. If several have the same id, the last one is used, because its page covers the others. */
  anchors: readonly { id: string; view: View }[];
}

/** If the element doesn't appear within this time, the walkthrough ends, because the tip would come too late. */
const ELEMENT_TIMEOUT_MS = 1000;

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
  if (current && !waitsFor) deadline = setTimeout(() => anchorOf(state) || walkthrough.end(), ELEMENT_TIMEOUT_MS);
}

function show(step?: WalkthroughStep) {
  change({ current: step ?? null, waitsFor: step?.waitFor });
  expectElement();
}

/** Shows tips on the elements of a screen, one after another. */
export const walkthrough = {
  start(steps: WalkthroughStep[]) {
    change({ steps });
    show(steps[0]);
  },
  goTo: (id: string) => show(state.steps.find((step) => step.id === id)),
  end() {
    change({ steps: [] }); // Clear the steps first, because the current tip may start the next step when it unmounts.
    show();
  },
  /**
   * Hides the current tip after a tap outside it. Doesn't end the walkthrough, so the tip can still start the next
   * step.
   */
  dismiss: () => show(),
  dispatch(event: string) {
    if (state.waitsFor !== event) return;
    change({ waitsFor: undefined });
    expectElement();
  },
};

export function addAnchor(id: string, view: View) {
  const anchor = { id, view };
  change({ anchors: [...state.anchors, anchor] });
  return () => {
    change({ anchors: state.anchors.filter((one) => one !== anchor) });
    expectElement();
  };
}

export const isAnchored = (id: string) => state.anchors.some((anchor) => anchor.id === id);

const subscribe = (watcher: () => void) => {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
};

export function useShownStep() {
  const now = useSyncExternalStore(subscribe, () => state);
  const anchor = now.waitsFor ? undefined : anchorOf(now);
  return now.current && anchor ? { step: now.current, anchor } : null;
}
