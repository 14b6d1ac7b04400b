import type { RootStore } from '@/features/stores/RootStore';

/** How My Stuff is filtered, sorted and searched. */
export class SavesFilterStore {
  constructor(readonly rootStore: RootStore) {}

  /** The user's items have changed: a search must read them anew. */
  updateDezuInstanceWithCurrentItems?(): void;
}
