import { askEvents } from '@/analytics/events/asks';
import { groupEvents } from '@/analytics/events/groups';
import { itemEvents } from '@/analytics/events/items';
import { listEvents } from '@/analytics/events/lists';
import type { Ask, Club, Item, List } from '@/core/types';
import { overlays } from '@/nav/overlays';
import { showText } from './copyText';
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
  /** The report tells whether the item has a tip. */
  addTipContext?: boolean;
  extraProps?: object;
}

/**
 * Opens the system's share sheet. `done` hears whether something was shared, and nothing when the sheet failed: then the
 * words are shown, so that they can be taken from there.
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

/** The system's share sheet with each kind of thing. */
export const systemSheet = {
  /** With a comment the link also names who shares. */
  item: ({ shareWithComment = false, ...share }: SharedItem & { shareWithComment?: boolean }) =>
    openSystemSheet(itemTexts.getTextObject(share.item, shareWithComment), (shared) => {
      if (shared !== undefined) itemEvents.sharedItem(share);
    }),

  list: (list: List, origin?: string, fromSpark = false) =>
    openSystemSheet(listTexts.getTextObject(list), (shared) => {
      if (shared !== undefined) listEvents.sharedList({ list, origin, fromSpark });
    }),

  ask: (ask: Ask, origin?: string) =>
    openSystemSheet(askTexts.getTextObject(ask), (shared) => {
      if (shared) askEvents.sharedAsk({ ask, origin });
    }),

  async group({ club, origin }: { club: Club; origin?: string }) {
    openSystemSheet(await groupTexts.getTextObject(club), (shared) => {
      if (shared) groupEvents.invitedFriendToGroup({ origin });
    });
  },
};
