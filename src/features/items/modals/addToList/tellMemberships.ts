import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { overlays } from '@/nav/overlays';

/** Says into how many lists more, or fewer, an item has come. */
export function tellMemberships(difference: number) {
  if (!difference) return;
  const count = Math.abs(difference);
  overlays.showToast({
    position: 'flex-end',
    toastType: 'Saved Item',
    origin: 'Save Button',
    isToday: true,
    message: `${difference > 0 ? 'Added to' : 'Removed from'} ${count} ${count === 1 ? 'List' : 'Lists'}`,
    duration: 4500,
    pointerEvents: 'auto',
    toastStyles: { paddingVertical: 0, paddingHorizontal: 0 },
    callback: () => EventEmitterManager.emit(null, Constants.EVENTS.SHOW_SAVES_TAB_PIP),
  });
}
