import { useEffect, useState } from 'react';
import type { ClubEvent } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';

const MINUTE_MS = 60_000;
const FIRST_MS = 1000;
const SECOND_MS = 500;
const SOON_MINUTES = 10;

/** Whether the doors of an event are open, or will be in a few minutes. Looks again as long as that is near. */
export function useReadiness(event: ClubEvent) {
  const { liveEventStore: store } = useStores();
  const [isOpen, setOpen] = useState(false);
  const [startingSoon, setStartingSoon] = useState(false);

  /** Gives the time until the next look, if there has to be one. */
  const look = useStable((isFirst: boolean) => {
    if (event.ended) return null;
    if (store.hasNotEnded && store.canJoinEvent(event)) {
      setOpen(true);
      return null;
    }
    const minutes = Math.trunc((Date.parse(event.startTime ?? '') - Date.now()) / MINUTE_MS);
    if (!(minutes < SOON_MINUTES)) return null;
    setStartingSoon(minutes > 0);
    return isFirst ? SECOND_MS : MINUTE_MS;
  });
  useEffect(() => {
    let timer = setTimeout(
      function run(isFirst: boolean) {
        const next = look(isFirst);
        if (next) timer = setTimeout(run, next, false);
      },
      FIRST_MS,
      true,
    );
    return () => clearTimeout(timer);
  }, [look, event._id, event.startTime]);

  return { isLive: isOpen && !event.ended, startingSoon };
}
