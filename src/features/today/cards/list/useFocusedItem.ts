import { useEffect, useRef, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';

/** One trailer follows another for so long after the user has last chosen one. */
const LONGEST_SHOW_MS = 30 * 60_000;

const isSame = (one?: Item, other?: Item) =>
  !!one && ((!!one._id && one._id === other?._id) || (!!one.thirdPartyId && identity.isSameItem(one, other)));

/** Looks up what the list's record leaves out: first the catalogue's id, then the trailer. */
function complete(item: Item, found: (item: Item) => void) {
  const { _id, thirdPartyId, kvTrailerUrl, categories } = item;
  const category = categories?.[0] ?? '';
  if (!thirdPartyId) {
    ItemService.getItemById(_id, null, null, (_error, own) => {
      if (own?.thirdPartyId) complete({ ...item, ...own }, found);
    });
  } else if (!kvTrailerUrl && ['Movies', 'Shows'].includes(category)) {
    // Films and shows share their numbers, so that the item's own category has to be asked.
    ItemService.getFullItem(thirdPartyId, category, (_error, full) => {
      if (full?.kvTrailerUrl) found({ ...item, ...full });
    });
  }
}

/** The title of a list that its card shows instead of the list. */
export function useFocusedItem(items: Item[] = []) {
  const [focused, setFocused] = useState<Item>();
  const [chosenAt, setChosenAt] = useState(0);
  const wanted = useRef<Item>(undefined);

  const show = (item?: Item) => {
    wanted.current = item;
    setFocused(item);
    if (!item) return;
    complete(item, (full) => {
      // Meanwhile the user may have chosen another.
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
    /** Back to the list itself. */
    reset: () => show(undefined),
    /** Goes on to the next title, after the last to the first. Says whether there was one to go to. */
    advance() {
      const at = items.findIndex((item) => isSame(item, focused));
      if (at < 0 || items.length < 2 || Date.now() - chosenAt >= LONGEST_SHOW_MS) return false;
      show(items[(at + 1) % items.length]);
      return true;
    },
  };
}
