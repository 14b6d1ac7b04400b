import { reaction } from 'mobx';
import { useEffect, useState } from 'react';
import { LayoutAnimation } from 'react-native';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { undoRecord } from '@/records/items/undoRecord';

/** Notices that an item has moved to another list since its row was first drawn, and can take that back. */
export function useStateChange(item: Item, enabled: boolean) {
  const { itemStore } = useStores();
  const [first] = useState(() => ({ label: itemStore.getItemState(item) ?? '', marks: undoRecord(item) }));
  const [shown, setShown] = useState(false);

  useEffect(() => {
    if (!enabled) return undefined;
    let wasShown = false;
    const hasMoved = () => {
      if (itemStore.getItemState(item) !== first.label) return true;
      // Exactly as it was: put back, or the service has refused the change.
      return item.myStuffLastUpdateDate === first.marks.myStuffLastUpdateDate ? false : wasShown;
    };
    const show = (moved: boolean) => {
      if (moved === wasShown) return;
      wasShown = moved;
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      setShown(moved);
    };
    return reaction(hasMoved, show, { fireImmediately: true });
  }, [enabled, first, item, itemStore]);

  return {
    shown,
    from: first.label,
    to: itemStore.hasActedOnItemDirect(item) ? (itemStore.getItemState(item) ?? '') : undefined,
    undo: () => itemStore.undoItemStateChange(item, first.marks),
  };
}
