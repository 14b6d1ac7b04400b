import { useEffect } from 'react';
import { ONBOARDING_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { PlainEvent } from '@/core/events';
import { useStable } from '@/core/useStable';
import { walkthrough } from '@/platform/walkthrough';

export interface FanWalkthrough {
  walkthroughMainId?: string;
  walkthroughSaveId?: string;
  walkthroughRateId?: string;
  expandEvent?: PlainEvent;
  closeEvent?: PlainEvent;
}

/** Pause between two tips. The next one appears when the fan opens. */
const OPEN_DELAY_MS = 1000;
const CLOSE_DELAY_MS = 100;
/** Lets the fan close before the next tip appears. */
const NEXT_TIP_DELAY_MS = 500;

const ready = () => walkthrough.dispatch(ONBOARDING_EVENTS.WALKTHROUGH_TRANSITION_READY);

export function useFanWalkthrough(
  { walkthroughRateId, expandEvent, closeEvent }: FanWalkthrough,
  open: () => void,
  close: () => void,
) {
  const expand = useStable(open);
  const shrink = useStable(close);
  useEffect(() => {
    if (!walkthroughRateId || !expandEvent || !closeEvent) return undefined;
    const timers = new Set<ReturnType<typeof setTimeout>>();
    const later = (ms: number, act: () => void) => timers.add(setTimeout(act, ms));
    const subscriptions = [
      EventEmitterManager.addListener(null, expandEvent, () =>
        later(OPEN_DELAY_MS, () => {
          expand();
          ready();
        }),
      ),
      EventEmitterManager.addListener(null, closeEvent, () =>
        later(CLOSE_DELAY_MS, () => {
          shrink();
          later(NEXT_TIP_DELAY_MS, ready);
        }),
      ),
    ];
    return () => {
      subscriptions.forEach((subscription) => subscription.remove());
      timers.forEach(clearTimeout);
    };
  }, [walkthroughRateId, expandEvent, closeEvent, expand, shrink]);
}
