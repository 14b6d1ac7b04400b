import { push } from '@/nav/navigationRef';
import { openRichSheet } from './richSheet';
import { systemSheet, type SharedItem } from './systemSheet';

const title = { title: 'Share item' };

export const itemSharing = {
  /** With `shareWithComment`, the link opens the user's review. */
  showShareSheet: systemSheet.item,

  showRichShareSheet: ({ item, origin, addTipContext }: SharedItem) =>
    openRichSheet({ item, origin, share: title }, () => itemSharing.showShareSheet({ item, origin, addTipContext })),

  showItemSharePreviewTray: ({ item, origin, addTipContext, extraProps }: SharedItem) =>
    push('CoreActionShareTray', { origin, share: title, item, addTipContext, extraProps }),
};
