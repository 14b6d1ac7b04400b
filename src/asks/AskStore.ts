import type { RootStore } from '@/app/stores/RootStore';

/** The asks that the app has loaded. */
export class AskStore {
  constructor(readonly rootStore: RootStore) {}
}
