import { useEffect, useReducer, useRef } from 'react';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStores } from '@/features/stores/StoreContext';
import { focus } from '@/session/focus';

/** No card moves when the user comes to the tab, so the first one is reported then, once the cards are complete. */
export function useFirstCard(ready: boolean, count: number) {
  const { todayStore } = useStores();
  const [arrival, arrive] = useReducer((number: number) => number + 1, 1);
  const reported = useRef(0);

  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, Constants.NAV.GLOBAL_NAV_CHANGE, ([tab]) => {
      if (tab !== 'Today') return;
      todayStore.resetSwipe();
      arrive();
    });
    return () => subscription.remove();
  }, [todayStore]);

  useEffect(() => {
    if (focus.tab !== 'Today') return;
    const isReported = reported.current === arrival;
    if (ready && count && !isReported) {
      reported.current = arrival;
      todayStore.trackItem(0);
    } else if (!ready && isReported) {
      reported.current = 0;
      todayStore.resetSwipe();
    }
  }, [ready, count, arrival, todayStore]);
}
