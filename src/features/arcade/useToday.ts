import { useEffect, useState } from 'react';
import { today } from '@/core/days';

const LOOK_MS = 5000;

/** Today, where the device is: whoever shows it is drawn again at midnight, and when the device has come to another time zone. */
export function useToday() {
  const [day, setDay] = useState(today);
  useEffect(() => {
    const clock = setInterval(() => setDay(today()), LOOK_MS);
    return () => clearInterval(clock);
  }, []);
  return day;
}
