import { useEffect, useReducer } from 'react';
import { APP_EVENTS } from './constants/appEvents';
import { EventEmitterManager } from './EventEmitterManager';

/** If a delay is longer than this, browsers run the timer immediately. */
const MAX_DELAY_MS = 2 ** 31 - 1;

/** Re-renders the component at each of the given times, unless it is more than `MAX_DELAY_MS` away. */
export function useRerenderAt(...times: (string | Date | undefined)[]) {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  const moments = times.map((time) => new Date(time ?? NaN).getTime()).join();
  useEffect(() => {
    const delays = moments.split(',').map((time) => Number(time) - Date.now());
    const timers = delays
      .filter((delay) => delay > 0 && delay < MAX_DELAY_MS)
      .map((delay) => setTimeout(rerender, delay + 1));
    return () => timers.forEach((timer) => clearTimeout(timer));
  }, [moments]);
  useEffect(() => {
    // Timers stop while the device sleeps.
    const subscription = EventEmitterManager.addListener(null, APP_EVENTS.RESUME, rerender);
    return () => subscription.remove();
  }, []);
}
