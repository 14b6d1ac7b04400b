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
  anchors: ReadonlyMap<string, View>;
}

let state: State = { steps: [], current: null, anchors: new Map() };
const watchers = new Set<() => void>();

function change(next: Partial<State>) {
  state = { ...state, ...next };
  for (const watcher of Array.from(watchers)) watcher();
}

const show = (step?: WalkthroughStep) => change({ current: step ?? null, waitsFor: step?.waitFor });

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
    if (state.waitsFor === event) change({ waitsFor: undefined });
  },
};

export function setAnchor(id: string, view: View | null) {
  const anchors = new Map(state.anchors);
  if (view) anchors.set(id, view);
  else anchors.delete(id);
  change({ anchors });
}

const subscribe = (watcher: () => void) => {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
};

/** The step to be shown now, with its element; null while there is none or the element is not on the screen. */
export function useShownStep() {
  const { current, waitsFor, anchors } = useSyncExternalStore(subscribe, () => state);
  const anchor = current && !waitsFor && anchors.get(current.id);
  return anchor ? { step: current, anchor } : null;
}
