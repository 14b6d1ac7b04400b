import type { RootStore } from '@/app/stores/RootStore';

/** What the user has played, by game and day. */
export class ArcadeStore {
  constructor(readonly rootStore: RootStore) {}
}
