import type { Item } from '@/core/types';
import type { Address } from './addresses';

/**
 * Functions that `nav/` calls but can't import, because they belong to a feature or to the code that browsers load
 * later (`app/rest.ts`). Set at startup, in `app/start/connectRest.ts`.
 */
export const aboveNav = {
  /** Saves an item, unless it's already in My Stuff. Doesn't call back if saving fails. */
  saveItem: (_item: Item, _done: () => void): void => {},
  /**
   * Returns the page name and text parameters to use in a page's URL. Pages that are opened with a record, such as an
   * item, need this, because a URL can only contain the record's id.
   */
  addressOf: (_name: string, _params?: object): Address | undefined => undefined,
};
