import type { RootStore } from '@/app/stores/RootStore';

/** The cards of the Today tab. */
export class TodayStore {
  constructor(readonly rootStore: RootStore) {}
}
