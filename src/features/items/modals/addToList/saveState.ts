import { itemEvents } from '@/analytics/events/items';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import type { Item } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { undoRecord } from '@/records/items/undoRecord';
import { tellState } from '../../tellState';

interface Change {
  item: Item;
  origin: string;
  extraProps?: object;
  /** The chosen state; none takes the item out of My Stuff. */
  label?: string;
  /** The category's states: saved, in progress, done. */
  labels: readonly string[];
  offersUndo: boolean;
}

/** Gives an item one of the states of its category. */
export function saveState({ label, labels, offersUndo, ...report }: Change) {
  const { item } = report;
  const { itemStore } = globalRootStore;
  const before = undoRecord(itemStore.getItem(item) ?? item);
  if (!label) return itemStore.removeFromMyStuff(item);

  const state = labels.indexOf(label);
  if (state === 1) itemStore.markInProgress(item);
  else if (state === 2) {
    itemStore.markDone(item);
    itemEvents.completedItem({ ...report, addTipContext: false });
  } else itemStore.bookmark(item);

  RatingTracking.itemAddToList({ ...report, listName: label });
  if (offersUndo) tellState(item, label, before);
}
