import { useEffect, useState } from 'react';
import { today } from '@/core/days';

const CHECK_INTERVAL_MS = 5000;

/** Returns the device's calendar day. Re-renders at midnight and after a change of time zone. */
export function useToday() {
  const [day, setDay] = useState(today);
  useEffect(() => {
    const clock = setInterval(() => setDay(today()), CHECK_INTERVAL_MS);
    return () => clearInterval(clock);
  }, []);
  return day;
}
