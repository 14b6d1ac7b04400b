import { observe } from 'mobx';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { itemRecords } from '@/records/items/records';
import { stageFlags } from '@/session/stages/stageFlags';

let isWatching = false;

/** Marks the My Stuff tab at the next new item, for users who have not been there yet. Watches once in a run. */
export function addInitialMyStuffPipForUserInteraction() {
  if (isWatching || stageFlags.isMyStuffInitialTabMessageComplete()) return;
  isWatching = true;
  const stop = observe(itemRecords.itemsMap, ({ type }) => {
    // Those that are being loaded are not new.
    if (type !== 'add' || !itemRecords.allItemsLoaded) return;
    stop();
    if (!stageFlags.isMyStuffInitialTabMessageComplete()) EventEmitterManager.emit(null, EVENTS.SHOW_SAVES_TAB_PIP);
  });
}
