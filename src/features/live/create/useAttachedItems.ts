import { useState } from 'react';
import { nameOf } from '@/core/nameOf';
import { useNewestOnly } from '@/core/newestOnly';
import type { ClubEvent, Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { storeForAttaching } from '@/features/items/components/attach/storeForAttaching';
import { dialogs } from '@/platform/dialogs';

type Stored = readonly [item: Item, stored: Item | null];

const store = (item: Item) =>
  new Promise<Stored>((resolve) => storeForAttaching(item, (_error, stored) => resolve([item, stored ?? null])));

/** Returns an event's items. Events refer to them by catalog id, and some event records contain only these ids. */
const attachedTo = (event: ClubEvent): Item[] =>
  ((event.attachments ?? []) as (Item | string)[]).map((item) =>
    typeof item === 'string' ? { itemInfoId: item } : { ...item, itemInfoId: item.id ?? item.itemInfoId },
  );

/**
 * Manages the items that an event is about. Stores selected items on the server right away, because they must exist
 * before the event is sent. `unfinished` contains the items from the user's draft of a new event.
 */
export function useAttachedItems(event?: ClubEvent, unfinished: Item[] = []) {
  const [items, setItems] = useState(() => (event ? attachedTo(event) : unfinished));
  const [isBusy, setBusy] = useState(false);
  const newest = useNewestOnly();

  const choose = useStable((chosen: Item[]) => {
    setItems(chosen);
    const unknown = chosen.filter(({ itemInfoId }) => !itemInfoId);
    setBusy(unknown.length > 0);
    const take = newest((answers: Stored[]) => {
      const answered = new Map(answers);
      // The user may have removed an item in the meantime.
      setItems((before) => before.flatMap((item) => (answered.has(item) ? (answered.get(item) ?? []) : item)));
      setBusy(false);
      const refused = answers.filter(([, stored]) => !stored).map(([item]) => nameOf(item, 'A title'));
      if (!refused.length) return;
      dialogs.alert('Oops!', `${refused.join(', ')} could not be attached. Please try again.`, [{ text: 'OK' }]);
    });
    if (unknown.length) void Promise.all(unknown.map(store)).then(take);
  });
  const remove = (at: number) => setItems((before) => before.filter((_item, index) => index !== at));
  return { items, isBusy, choose, remove };
}
