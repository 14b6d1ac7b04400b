import { ItemService } from '@/api/ItemService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { choices } from '../choices';

interface PickChange {
  item: Item;
  isPicked: boolean;
  isRefused?: boolean;
  /** Whether the user has left the grid and can't retry. If so, a failure is retried automatically. */
  isLeft?: boolean;
}

/** The latest change to each item that the server hasn't accepted yet, by item key. */
const pendingChanges = new Map<string, PickChange>();
EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => pendingChanges.clear());

function send(sent: PickChange) {
  const { item, isPicked } = sent;
  const key = identity.getItemKey(item);
  pendingChanges.set(key, sent);
  ItemService[isPicked ? 'recommendUnrated' : 'unrecommendUnrated'](item, (error) => {
    if (pendingChanges.get(key) !== sent) return;
    if (!error) pendingChanges.delete(key);
    else if (sent.isLeft) send({ item, isPicked });
    else sent.isRefused = true;
  });
}

const MIN_LIKED_RATING = 4;

/**
 * Whether the user has liked the item elsewhere or given it a high rating. Unpicking it must not undo that. A like
 * elsewhere also marks the item as finished. `fromRecSelection` alone isn't enough, because it is missing after a
 * restart.
 */
function isLikedElsewhere(item: Item) {
  const { recommended, doneIt, fromRecSelection, rating } = ItemService.getItem(item) ?? {};
  return !!recommended && ((!!doneIt && !fromRecSelection) || (rating ?? 0) >= MIN_LIKED_RATING);
}

/**
 * Sends whether an item is picked, unless the user has liked it elsewhere. Requests for the same item are sent in
 * order, so the last tap wins.
 */
export function sendPick(item: Item) {
  if (!isLikedElsewhere(item)) send({ item, isPicked: choices.isItemSelected(item) });
}

/** Call when the user continues. Retries failed picks once, including those that fail later. */
export function retryFailedPicks() {
  for (const sent of Array.from(pendingChanges.values())) {
    if (sent.isRefused) send({ item: sent.item, isPicked: sent.isPicked });
    else sent.isLeft = true;
  }
}
