import { ItemService } from '@/api/ItemService';
import { PreferenceService } from '@/api/PreferenceService';
import { ITEM_EVENTS } from '@/core/constants/domainEvents';
import { EventEmitterManager, type Subscription } from '@/core/EventEmitterManager';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { overlays } from '@/nav/overlays';
import { session } from '@/session/session';
import { RatingHelper } from '../RatingHelper';

const UNDO_TIMEOUT_MS = 5000;

interface Dismissal {
  item: Item;
  undoDismissListener: Subscription;
  completeDismissTimeoutId: ReturnType<typeof setTimeout>;
}

/** Delays each dismissal so that it can be undone. The dismissal takes effect even if the item's view has closed. */
class Dismissals {
  _timeoutItems = new Map<string, Dismissal>();

  /** Starts the delay and calls `onArmed` immediately. Dismissing an item again restarts the delay. */
  addDismissForItem(item?: Item | null, onArmed?: () => void) {
    if (!item || !onArmed) return;
    const key = ItemService.itemKey(item);
    this._undoDismiss(key);
    const isSameSession = session.createCheck();
    const undo = () => this._undoDismiss(key);
    this._timeoutItems.set(key, {
      item,
      undoDismissListener: EventEmitterManager.addListener(null, `${ITEM_EVENTS.UNDO_DISMISS}_${key}`, undo),
      completeDismissTimeoutId: setTimeout(
        () => (isSameSession() ? this._completeDismiss(key) : undo()),
        UNDO_TIMEOUT_MS,
      ),
    });
    onArmed();
  }

  _undoDismiss(key: string) {
    const dismissal = this._timeoutItems.get(key);
    if (!dismissal) return undefined;
    dismissal.undoDismissListener.remove();
    clearTimeout(dismissal.completeDismissTimeoutId);
    this._timeoutItems.delete(key);
    return dismissal.item;
  }

  _completeDismiss(key: string) {
    const item = this._undoDismiss(key);
    if (!item) return;
    PreferenceService.dismissItem(item.categories?.[0], item.thirdPartyId, ({ error }) => {
      // This alert has no button to try again, because the item is no longer visible.
      if (error) {
        overlays.simpleAlert('Oops!', `Your choice couldn’t be saved, so you may see ${nameOf(item)} again.`);
      }
    });
    EventEmitterManager.emit(null, `${ITEM_EVENTS.DISMISSED}_${key}`, item);
    RatingHelper.dismissedCount += 1;
    RatingHelper.promptRateIfNeeded({ dismissedCount: RatingHelper.dismissedCount });
  }
}

export const DismissManager = new Dismissals();
