import { push } from '@/nav/navigationRef';
import { openRichSheet } from './richSheet';
import { systemSheet, type SharedItem } from './systemSheet';

const title = { title: 'Share item' };

/** The ways to share an item. */
export const itemSharing = {
  /** With a comment the link also names who shares. */
  showShareSheet: systemSheet.item,

  showRichShareSheet: ({ item, origin, addTipContext }: SharedItem) =>
    openRichSheet({ item, origin, share: title }, () => itemSharing.showShareSheet({ item, origin, addTipContext })),

  showItemSharePreviewTray: ({ item, origin, addTipContext, extraProps }: SharedItem) =>
    push('CoreActionShareTray', { origin, share: title, item, addTipContext, extraProps }),
};
