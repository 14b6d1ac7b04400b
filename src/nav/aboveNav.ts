import type { Item } from '@/core/types';
import type { Address } from './addresses';

/** What links and prompts ask of the parts that stand above them. Joined at start-up, in `app/start/connect.ts`. */
export const aboveNav = {
  /** Saves an item for the user; answers only when it is saved. */
  saveItem: (_item: Item, _done: () => void): void => {},
  /** The address of a page that gets records; only pages of signed-in users have one. */
  addressOf: (_name: string, _params?: object): Address | undefined => undefined,
};
