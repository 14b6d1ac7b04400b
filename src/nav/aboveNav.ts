import type { Item } from '@/core/types';

/** What links and prompts ask of the parts that stand above them. Joined at start-up, in `app/start/connect.ts`. */
export const aboveNav = {
  /** Saves an item for the user; answers only when it is saved. */
  saveItem: (_item: Item, _done: () => void): void => {},
};
