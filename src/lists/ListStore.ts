import type { RootStore } from '@/app/stores/RootStore';

/** The lists that the app has loaded. */
export class ListStore {
  constructor(readonly rootStore: RootStore) {}
}
