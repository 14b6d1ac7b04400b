import { runInAction } from 'mobx';
import { useEffect, useReducer, useState } from 'react';
import { ClubsService } from '@/api/ClubsService';
import { CLUB_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useNewestOnly } from '@/core/newestOnly';
import type { Club, ClubEvent } from '@/core/types';
import { useStable } from '@/core/useStable';
import { events } from '@/records/tables';

export const isLive = ({ ended, startTime, endTime }: ClubEvent) =>
  !ended && Date.now() > Date.parse(startTime ?? '') && Date.now() < Date.parse(endTime ?? '');

const isDue = ({ ended, archived, endTime }: ClubEvent) =>
  !ended && !archived && Date.parse(endTime ?? '') > Date.now();

/** If a delay is longer than this, browsers run the timer immediately. */
const MAX_DELAY_MS = 2 ** 31 - 1;

/** Re-renders the component at the given time, unless it is more than `MAX_DELAY_MS` away. */
export function useRerenderAt(time = '') {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const delay = Date.parse(time) - Date.now();
    if (!(delay > 0 && delay < MAX_DELAY_MS)) return undefined;
    const timer = setTimeout(rerender, delay + 1);
    return () => clearTimeout(timer);
  }, [time]);
}

/** Returns the group's current or next event, for the header. Call it in an `observer`. */
export function usePinnedEvent(club: Club, given: ClubEvent | undefined, mayRead: boolean) {
  const [id, setId] = useState(given?._id);
  const newest = useNewestOnly();

  const load = useStable(() => {
    if (!mayRead) return;
    const take = events.deferUpsert();
    ClubsService.getActiveEventsForClub(
      club._id,
      1,
      newest((error, found) => {
        if (error || !found) return;
        const [next] = found
          .filter((event) => event && isDue(event))
          .sort((a, b) => (a.startTime ?? '').localeCompare(b.startTime ?? ''));
        if (next) {
          take(next);
          const takeWhole = events.deferUpsert();
          ClubsService.getEventDetail(next._id, (_error, whole) => whole && takeWhole(whole));
        }
        setId(next?._id);
      }),
    );
  });
  useEffect(() => {
    if (given) events.upsert(given);
    if (!given || !isDue(given)) load();
    const subscription = EventEmitterManager.addListener(null, CLUB_EVENTS.EVENT_ENDED, ([about]) => {
      const event = events.get(about?.clubEvent?._id);
      if (!event) return;
      runInAction(() => void (event.ended = true));
      load();
    });
    return () => subscription.remove();
  }, [given, load, mayRead]);

  const event = events.get(id);
  useRerenderAt(event?.endTime);
  return { event: mayRead && event && isDue(event) ? event : undefined, reload: load };
}
