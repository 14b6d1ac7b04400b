import type { Item } from '@/core/types';
import type { Address } from './addresses';

/** Functions of higher layers that `nav/` needs. Assigned at startup in `app/start/connectRest.ts`. */
export const aboveNav = {
  /** Saves an item for the user. Calls back only on success. */
  saveItem: (_item: Item, _done: () => void): void => {},
  /** Returns the address of a page whose parameters are records. Only pages of signed-in users have one. */
  addressOf: (_name: string, _params?: object): Address | undefined => undefined,
};
