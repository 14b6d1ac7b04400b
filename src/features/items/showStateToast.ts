import type { Item } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { overlays } from '@/nav/overlays';
import { itemStates } from '@/records/items/states';
import type { UndoRecord } from '@/records/items/undoRecord';

export function showStateToast(item: Item, label: string, before: UndoRecord) {
  const { itemStore } = globalRootStore;
  overlays.showTodayToast({
    message: `Item added to ${label || 'My Stuff'}`,
    actionText: 'Undo',
    action: () => itemStore.undoItemStateChange(item, before),
    isStillTrue: () => itemStates.hasActedOnItem(item) && (itemStates.getItemState(item) ?? '') === label,
    type: 'Item Saved',
    origin: 'Today',
  });
}
