import { useEffect, useReducer } from 'react';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { PlainEvent } from '@/core/events';
import { shell } from '@/platform/shell';

interface Signals {
  savesPip: boolean;
  asksPip: boolean;
  /** Whether presses are ignored, as during the walkthrough on the Today tab. */
  suspended: boolean;
  keyboardShown: boolean;
}

const { EVENTS, ONBOARDING_EVENTS } = Constants;

const CHANGES: [event: PlainEvent, change: Partial<Signals>][] = [
  [EVENTS.SHOW_SAVES_TAB_PIP, { savesPip: true }],
  [EVENTS.HIDE_SAVES_TAB_PIP, { savesPip: false }],
  [EVENTS.SHOW_ASKS_TAB_PIP, { asksPip: true }],
  [EVENTS.HIDE_ASKS_TAB_PIP, { asksPip: false }],
  [ONBOARDING_EVENTS.TODAY_WALKTHROUGH_START, { suspended: true }],
  [ONBOARDING_EVENTS.TODAY_WALKTHROUGH_END, { suspended: false }],
];

export function useBarSignals() {
  const [signals, change] = useReducer((now: Signals, next: Partial<Signals>) => ({ ...now, ...next }), {
    savesPip: false,
    asksPip: false,
    suspended: false,
    keyboardShown: false,
  });

  useEffect(() => {
    const subscriptions = CHANGES.map(([event, next]) =>
      EventEmitterManager.addListener(null, event, () => change(next)),
    );
    // On Android, hide the bar while the keyboard is open.
    const stop = Device.isAndroid() ? shell.onKeyboard((keyboardShown) => change({ keyboardShown })) : undefined;
    return () => {
      for (const subscription of subscriptions) subscription.remove();
      stop?.();
    };
  }, []);

  return { ...signals, hideSavesPip: () => change({ savesPip: false }) };
}
