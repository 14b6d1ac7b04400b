import type { RootStore } from '@/app/stores/RootStore';

/** The live audio event that the user is in. */
export class LiveEventStore {
  isOnCall = false;
  /** The event's own screen is in front. */
  viewingEventDetail = false;

  constructor(readonly rootStore: RootStore) {}
}
