import { useEffect, useState } from 'react';
import type { ClubEvent } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { canJoinEvent, isOver } from '../store/doors';

const REFRESH_INTERVAL_MS = 5000;
const STARTING_SOON_MS = 10 * 60_000;

/**
 * Returns three flags: `isLive` if the user can join now, `startingSoon` if the event starts within ten minutes but the
 * user can't join yet, and `hasEnded`.
 */
export function useReadiness(event: ClubEvent) {
  const { current } = useStores().liveEventStore;
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), REFRESH_INTERVAL_MS);
    return () => clearInterval(timer);
  }, []);

  const isLive = !event.ended && current.hasNotEnded && canJoinEvent(event);
  const wait = Date.parse(event.startTime ?? '') - now;
  return {
    isLive,
    hasEnded: isOver(event),
    startingSoon: !event.ended && !isLive && wait > 0 && wait < STARTING_SOON_MS,
  };
}
