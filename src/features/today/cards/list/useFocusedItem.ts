import { useEffect, useRef, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';

/** How long trailers keep following each other after the user's last choice. */
const MAX_SHOW_MS = 30 * 60_000;

const isSame = (one?: Item, other?: Item) =>
  !!one && ((!!one._id && one._id === other?._id) || (!!one.thirdPartyId && identity.isSameItem(one, other)));

/** Loads what the list's record lacks: first the catalog id, then the trailer. */
function complete(item: Item, found: (item: Item) => void) {
  const { _id, thirdPartyId, kvTrailerUrl, categories } = item;
  const category = categories?.[0] ?? '';
  if (!thirdPartyId) {
    ItemService.getItemById(_id, null, null, (_error, own) => {
      if (own?.thirdPartyId) complete({ ...item, ...own }, found);
    });
  } else if (!kvTrailerUrl && ['Movies', 'Shows'].includes(category)) {
    // Requests the item's own category, because a movie and a show can have the same id.
    ItemService.getFullItem(thirdPartyId, category, (_error, full) => {
      if (full?.kvTrailerUrl) found({ ...item, ...full });
    });
  }
}

/** Returns the item that the card previews instead of the list, and functions that change it. */
export function useFocusedItem(items: Item[] = []) {
  const [focused, setFocused] = useState<Item>();
  const [chosenAt, setChosenAt] = useState(0);
  const wanted = useRef<Item>(undefined);

  const show = (item?: Item) => {
    wanted.current = item;
    setFocused(item);
    if (!item) return;
    complete(item, (full) => {
      // Unless the user has chosen another item since.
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
    /** Returns to the list. */
    reset: () => show(undefined),
    /** Moves on to the next item, or from the last to the first. Returns false if the previews should end. */
    advance() {
      const at = items.findIndex((item) => isSame(item, focused));
      if (at < 0 || items.length < 2 || Date.now() - chosenAt >= MAX_SHOW_MS) return false;
      show(items[(at + 1) % items.length]);
      return true;
    },
  };
}
