import type { RootStore } from '@/app/stores/RootStore';

/** The conversation with the companion. */
export class VeskStore {
  constructor(readonly rootStore: RootStore) {}
}
