import { runInAction } from 'mobx';
import { useEffect, useState } from 'react';
import { ClubsService } from '@/api/ClubsService';
import { CLUB_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useNewestOnly } from '@/core/newestOnly';
import { idOf } from '@/core/refs';
import type { Club, ClubEvent } from '@/core/types';
import { useRerenderAt } from '@/core/useRerenderAt';
import { useStable } from '@/core/useStable';
import { events } from '@/records/tables';

export const isLive = ({ ended, startTime, endTime }: ClubEvent) =>
  !ended && Date.now() > Date.parse(startTime ?? '') && Date.now() < Date.parse(endTime ?? '');

const isDue = ({ ended, archived, endTime }: ClubEvent) =>
  !ended && !archived && Date.parse(endTime ?? '') > Date.now();

const nextOf = (found: ClubEvent[]) =>
  found
    .filter((event) => event && isDue(event))
    .sort((a, b) => (a.startTime ?? '').localeCompare(b.startTime ?? ''))
    .at(0);

/** Returns the group's current or next event, for the header. Call it in an `observer`. */
export function usePinnedEvent(club: Club, given: ClubEvent | undefined, mayRead: boolean) {
  // Start with a stored event if there is one, so that the tabs don't move down when the event loads.
  const [id, setId] = useState(
    () => (given ?? nextOf(events.all.filter((event) => idOf(event.club) === club._id)))?._id,
  );
  const newest = useNewestOnly();

  const load = useStable(() => {
    if (!mayRead) return;
    const take = events.deferUpsert();
    ClubsService.getActiveEventsForClub(
      club._id,
      1,
      newest((error, found) => {
        if (error || !found) return;
        const next = nextOf(found);
        if (next) {
          take(next);
          const takeWhole = events.deferUpsert();
          ClubsService.getEventDetail(next._id, (_error, whole) => whole && takeWhole(whole));
        }
        setId(next?._id);
      }),
    );
  });
  /** Refetches the event, because its owner may have changed or canceled it. */
  const renew = useStable(() => {
    if (!id || !mayRead) return;
    const take = events.deferUpsert();
    ClubsService.getEventDetail(id, (_error, event) => void (event ? take(event) : load()));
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
  // The group may have another event after the one that has just ended or was canceled.
  const isOver = !!event && !isDue(event);
  useEffect(() => {
    if (isOver) load();
  }, [isOver, load]);
  return { event: mayRead && event && !isOver ? event : undefined, reload: load, renew };
}
