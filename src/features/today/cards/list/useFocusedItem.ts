import { useEffect, useRef, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';

/**
 * When a trailer ends, the card continues with the next item. It stops doing so when the user hasn't selected an item
 * for this long.
 */
const MAX_SHOW_MS = 30 * 60_000;

const isSame = (one?: Item, other?: Item) =>
  !!one && ((!!one._id && one._id === other?._id) || (!!one.thirdPartyId && identity.isSameItem(one, other)));

/** Loads the item's catalog id if it is missing, then its trailer. Calls `found` only if it has loaded a trailer. */
function complete(item: Item, found: (item: Item) => void) {
  const { _id, thirdPartyId, kvTrailerUrl, categories } = item;
  const category = categories?.[0] ?? '';
  if (!thirdPartyId) {
    ItemService.getItemById(_id, null, null, (_error, own) => {
      if (own?.thirdPartyId) complete({ ...item, ...own }, found);
    });
  } else if (!kvTrailerUrl && ['Movies', 'Shows'].includes(category)) {
    // Request the item's own category, because a movie and a show can have the same id.
    ItemService.getFullItem(thirdPartyId, category, (_error, full) => {
      if (full?.kvTrailerUrl) found({ ...item, ...full });
    });
  }
}

/** Manages which item the card previews instead of the whole list. */
export function useFocusedItem(items: Item[] = []) {
  const [focused, setFocused] = useState<Item>();
  const [chosenAt, setChosenAt] = useState(0);
  const wanted = useRef<Item>(undefined);

  const show = (item?: Item) => {
    wanted.current = item;
    setFocused(item);
    if (!item) return;
    complete(item, (full) => {
      // The user may have selected another item while the trailer was loading.
      if (wanted.current === item) setFocused(full);
    });
  };
  useEffect(() => () => void (wanted.current = undefined), []);

  return {
    focused,
    isFocused: (item: Item) => isSame(item, focused),
    focus(item: Item) {
      setChosenAt(Date.now());
      show(item);
    },
    /** Shows the whole list again. */
    reset: () => show(undefined),
    /** Previews the next item, or the first after the last. Returns false if it stays on the current one. */
    advance() {
      const at = items.findIndex((item) => isSame(item, focused));
      if (at < 0 || items.length < 2 || Date.now() - chosenAt >= MAX_SHOW_MS) return false;
      show(items[(at + 1) % items.length]);
      return true;
    },
  };
}
