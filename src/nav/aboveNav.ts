import type { Item } from '@/core/types';
import type { RouteName } from './params';

/** What links and prompts ask of the parts that stand above them. Joined at start-up, in `app/start/connect.ts`. */
export const aboveNav = {
  /** Whether a screen stands behind a name, not only the notice that it is still to come. */
  isBuilt: (_name: RouteName): boolean => true,
  /** Saves an item for the user; answers only when it is saved. */
  saveItem: (_item: Item, _done: () => void): void => {},
};
