import { itemEvents } from '@/analytics/events/items';
import type { Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { openRichSheet } from './richSheet';
import { openSystemSheet } from './systemSheet';
import { share as texts } from './texts/items';

interface Share {
  item: Item;
  origin?: string;
  /** The report tells whether the item has a tip. */
  addTipContext?: boolean;
  extraProps?: object;
}

const title = { title: 'Share item' };

/** The ways to share an item. */
export const itemSharing = {
  /** With a comment the link also names who shares. */
  showShareSheet: ({ shareWithComment = false, ...share }: Share & { shareWithComment?: boolean }) =>
    openSystemSheet(texts.getTextObject(share.item, shareWithComment), (shared) => {
      if (shared !== undefined) itemEvents.sharedItem(share);
    }),

  showRichShareSheet: ({ item, origin, addTipContext }: Share) =>
    openRichSheet({ item, origin, share: title }, () => itemSharing.showShareSheet({ item, origin, addTipContext })),

  showItemSharePreviewTray: ({ item, origin, addTipContext, extraProps }: Share) =>
    push('CoreActionShareTray', { origin, share: title, item, addTipContext, extraProps }),
};
