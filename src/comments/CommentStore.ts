import type { RootStore } from '@/app/stores/RootStore';

/** Comment threads by their subject. */
export class CommentStore {
  constructor(readonly rootStore: RootStore) {}
}
