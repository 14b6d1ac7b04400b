import { useEffect, useState } from 'react';
import { messageOf } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import type { Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { dialogs } from '@/platform/dialogs';
import { storeForAttaching } from './storeForAttaching';

/**
 * Manages the item that a post or message is about. Stores a selected item on the server right away, because the item
 * must exist before the text is sent. If the item is already stored, pass it as `known`.
 */
export function useTopic(start?: Item, known?: Item) {
  const [item, setItem] = useState(known);
  const [isBusy, setBusy] = useState(false);
  // If sending a post fails, its text and item return to the form, even if the form is open. A retry removes them
  // again.
  const [lastKnown, setLastKnown] = useState(known);
  if (known !== lastKnown) {
    setLastKnown(known);
    if (!item || (item === lastKnown && !isBusy)) setItem(known);
  }
  const newest = useNewestOnly();

  const choose = useStable((chosen: Item) => {
    setItem(chosen);
    setBusy(true);
    storeForAttaching(
      chosen,
      newest((error, stored) => {
        setBusy(false);
        if (stored) return setItem(stored);
        setItem(undefined);
        dialogs.alert('Oops!', messageOf(error, 'This title could not be attached. Please try again.'), [
          { text: 'OK' },
        ]);
      }),
    );
  });
  useEffect(() => {
    if (start) choose(start);
    // oxlint-disable-next-line react/exhaustive-deps -- only the initial value matters
  }, []);

  const remove = () => {
    newest.drop();
    setBusy(false);
    setItem(undefined);
  };
  return { item, isBusy, choose, remove };
}
