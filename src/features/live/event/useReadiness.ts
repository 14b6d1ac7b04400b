import { useEffect, useState } from 'react';
import type { ClubEvent } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { canJoinEvent } from '../store/doors';

const LOOK_MS = 5000;
const SOON_MS = 10 * 60_000;

/** Whether the doors of an event are open, or will be in a few minutes: at once, and as long as it is looked at. */
export function useReadiness(event: ClubEvent) {
  const { current } = useStores().liveEventStore;
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), LOOK_MS);
    return () => clearInterval(timer);
  }, []);

  const isLive = !event.ended && current.hasNotEnded && canJoinEvent(event);
  const wait = Date.parse(event.startTime ?? '') - now;
  return { isLive, startingSoon: !event.ended && !isLive && wait > 0 && wait < SOON_MS };
}
