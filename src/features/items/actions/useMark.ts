import { KVLogger } from '@/core/KVLogger';
import { nameOf } from '@/core/nameOf';
import { sentence } from '@/core/text/sentence';
import type { Done, Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';

export interface ItemChange {
  bookmarked?: boolean;
  doneIt?: boolean;
  recommended?: boolean;
  disliked?: boolean;
  sharedIt?: boolean;
}

export type Mark = 'bookmarked' | 'doneIt' | 'recommended' | 'disliked';

/** Verbs for the error message when setting or clearing a mark fails. */
const VERBS: Record<Mark, [on: string, off: string]> = {
  bookmarked: ['bookmarking', 'unbookmarking'],
  recommended: ['recommending', 'unrecommending'],
  doneIt: ['updating', 'updating'],
  disliked: ['updating', 'updating'],
};

interface Options {
  /** Other fields to send with the change. */
  with?: Item;
  /** If the request fails, shows no error and doesn't call `onValueUpdate` again. */
  isSilent?: boolean;
  done?: Done<Item>;
}

/**
 * Returns a function that sets or clears one mark of an item. It calls `onValueUpdate` immediately. If the request
 * fails, it shows an error and then calls `onValueUpdate` again with the old value.
 */
export function useMark(item: Item, onValueUpdate: (change: ItemChange) => void = () => {}) {
  const { itemStore } = useStores();
  return (mark: Mark, isOn: boolean, { with: others, isSilent, done }: Options = {}) => {
    onValueUpdate({ [mark]: isOn });
    itemStore.setMarks(item, { ...others, [mark]: isOn }, (error, changed) => {
      done?.(error, changed);
      if (!error || isSilent) return;
      const failed = `There was an error ${VERBS[mark][isOn ? 0 : 1]} ${nameOf(item)}`;
      const message = `${sentence(failed)} Please try again.`;
      KVLogger.errorAlert('Oops!', message, null, () => onValueUpdate({ [mark]: !isOn }));
    });
  };
}
