import { makeObservable, observable } from 'mobx';
import type { RootStore } from '@/features/stores/RootStore';

const MINUTE_MS = 60_000;

/** The live audio event that the user is in. */
export class LiveEventStore {
  isOnCall = false;
  /** The event's own screen is in front. */
  viewingEventDetail = false;
  /** How many people are there. */
  totalCount = 0;

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, { totalCount: observable });
  }

  /** Whether the doors are open: shortly before the start, earlier for who runs the event or speaks, until the end. */
  testForEventJoin(start?: string | Date, end?: string | Date, isPrivileged = false) {
    const now = Date.now();
    const early = (isPrivileged ? 6 : 2) * MINUTE_MS;
    return now <= new Date(end ?? NaN).getTime() && now + early >= new Date(start ?? NaN).getTime();
  }
}
