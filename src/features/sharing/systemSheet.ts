import { askEvents } from '@/analytics/events/asks';
import { groupEvents } from '@/analytics/events/groups';
import { itemEvents } from '@/analytics/events/items';
import { listEvents } from '@/analytics/events/lists';
import type { Ask, Club, Item, List } from '@/core/types';
import { showText } from '@/nav/copyText';
import { overlays } from '@/nav/overlays';
import { share as askTexts } from './texts/asks';
import { share as groupTexts } from './texts/groups';
import { share as itemTexts } from './texts/items';
import { share as listTexts } from './texts/lists';

interface Texts {
  message: string;
  subject: string;
}

export interface SharedItem {
  item: Item;
  origin?: string;
  /** Reports to analytics whether the item has a review. */
  addTipContext?: boolean;
  extraProps?: object;
}

export interface Reported {
  /** Set if the button that opens the sheet has already reported the share, so that it isn't counted twice. */
  isReported?: boolean;
}

/**
 * Opens the system's share sheet. Calls `done` with true if the user shared something, and with false if not. If the
 * sheet fails, displays the text in a dialog and calls `done` without a value.
 */
export const openSystemSheet = ({ message, subject }: Texts, done?: (shared?: boolean) => void) =>
  overlays.showShareActionSheet(
    { message, subject },
    () => {
      showText(message, 'This could not be shared');
      done?.();
    },
    done,
  );

export const systemSheet = {
  /** With `shareWithComment`, the link opens the user's review. */
  item: ({ shareWithComment = false, isReported, ...share }: SharedItem & Reported & { shareWithComment?: boolean }) =>
    openSystemSheet(itemTexts.getTextObject(share.item, shareWithComment), (shared) => {
      if (shared !== undefined && !isReported) itemEvents.sharedItem(share);
    }),

  list: (list: List, origin?: string, fromSpark = false, { isReported }: Reported = {}) =>
    openSystemSheet(listTexts.getTextObject(list), (shared) => {
      if (shared !== undefined && !isReported) listEvents.sharedList({ list, origin, fromSpark });
    }),

  ask: (ask: Ask, origin?: string, { isReported }: Reported = {}) =>
    openSystemSheet(askTexts.getTextObject(ask), (shared) => {
      if (shared && !isReported) askEvents.sharedAsk({ ask, origin });
    }),

  async group({ club, origin }: { club: Club; origin?: string }) {
    openSystemSheet(await groupTexts.getTextObject(club), (shared) => {
      if (shared) groupEvents.invitedFriendToGroup({ origin });
    });
  },
};
