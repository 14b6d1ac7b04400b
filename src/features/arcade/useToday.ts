import { useEffect, useState } from 'react';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { today } from '@/core/days';
import { EventEmitterManager } from '@/core/EventEmitterManager';

const CHECK_INTERVAL_MS = 5000;

/** Returns the device's calendar day. Re-renders at midnight and after a change of time zone. */
export function useToday() {
  const [day, setDay] = useState(today);
  useEffect(() => {
    const update = () => setDay(today());
    const clock = setInterval(update, CHECK_INTERVAL_MS);
    const subscription = EventEmitterManager.addListener(null, APP_EVENTS.RESUME, update);
    return () => {
      clearInterval(clock);
      subscription.remove();
    };
  }, []);
  return day;
}
