import type { RootStore } from '@/features/stores/RootStore';

/** The live audio event that the user is in. */
export class LiveEventStore {
  isOnCall = false;
  /** The event's own screen is in front. */
  viewingEventDetail = false;

  constructor(readonly rootStore: RootStore) {}
}
