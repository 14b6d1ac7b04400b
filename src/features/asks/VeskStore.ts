import type { RootStore } from '@/features/stores/RootStore';

/** The conversation with the companion. */
export class VeskStore {
  constructor(readonly rootStore: RootStore) {}
}
