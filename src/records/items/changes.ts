import { KINDS } from '@/core/constants/kinds';
import type { Done, Item } from '@/core/types';
import { oneByOne } from '@/session/oneByOne';
import { session } from '@/session/session';
import { tellRefusal } from '../tellRefusal';
import type { ItemEntry } from './ItemEntry';
import { itemRecords } from './records';

const inTurn = oneByOne();

interface Change {
  /** What the item looks like from now on. */
  shown: Item;
  /** Sends it, starting from what the server knows by then. */
  send(entry: ItemEntry, answer: Done<Item>): void;
  /** The answer brings no record: what was shown is what there is. */
  isFinal?: boolean;
  /** Whoever asks for it tells the user about a refusal. */
  isToldByCaller?: boolean;
  done?: Done<Item>;
}

/**
 * Shows what the user does with an item at once and sends it when the item's earlier changes have been answered, so
 * that the last tap wins here and on the server. What the server refuses is taken back, and the user is told.
 */
export function changeItem(
  item: Item,
  { shown, send, isFinal = false, isToldByCaller = false, done }: Change,
): ItemEntry {
  const sameSession = session.watch();
  const entry = itemRecords.entryFor(item);
  const settle = entry.expect(shown);
  inTurn(entry.key, (next) =>
    send(entry, (error, result) => {
      try {
        if (!sameSession()) return done?.({ code: KINDS.IGNORE_RESULT });
        settle(isFinal && !error);
        if (isFinal && !error) itemRecords.onOwnChange(entry.known);
        if (error) {
          if (!entry.isOwn && !entry.isWaiting) itemRecords.forget(entry);
          if (!isToldByCaller) tellRefusal(error);
        }
        done?.(error, result);
      } finally {
        next();
      }
    }),
  );
  return entry;
}
