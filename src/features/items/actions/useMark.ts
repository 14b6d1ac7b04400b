import { KVLogger } from '@/core/KVLogger';
import { nameOf } from '@/core/nameOf';
import type { Done, Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';

/** What a button tells its host that the user has done. */
export interface ItemChange {
  bookmarked?: boolean;
  doneIt?: boolean;
  recommended?: boolean;
  disliked?: boolean;
  sharedIt?: boolean;
}

export type Mark = 'bookmarked' | 'doneIt' | 'recommended' | 'disliked';

/** The words for a refusal; those of the last two name no direction. */
const VERBS: Record<Mark, [on: string, off: string]> = {
  bookmarked: ['bookmarking', 'unbookmarking'],
  recommended: ['recommending', 'unrecommending'],
  doneIt: ['updating', 'updating'],
  disliked: ['updating', 'updating'],
};

interface Options {
  /** Further fields that go with the change. */
  with?: Item;
  /** A refusal passes without a word. */
  isSilent?: boolean;
  done?: Done<Item>;
}

/** Changes one mark of an item. The host hears of it at once, and again when the user has seen that it was refused. */
export function useMark(item: Item, onValueUpdate: (change: ItemChange) => void = () => {}) {
  const { itemStore } = useStores();
  return (mark: Mark, isOn: boolean, { with: others, isSilent, done }: Options = {}) => {
    onValueUpdate({ [mark]: isOn });
    itemStore.setMarks(item, { ...others, [mark]: isOn }, (error, changed) => {
      done?.(error, changed);
      if (!error || isSilent) return;
      const message = `There was an error ${VERBS[mark][isOn ? 0 : 1]} ${nameOf(item)}. Please try again.`;
      KVLogger.errorAlert('Oops!', message, null, () => onValueUpdate({ [mark]: !isOn }));
    });
  };
}
