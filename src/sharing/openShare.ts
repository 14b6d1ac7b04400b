import { overlays } from '@/app/global/shortcuts/overlays';
import { push } from '@/app/nav/navigationRef';
import { share as askTexts } from '@/core/asks/share';
import { share as listTexts } from '@/core/lists/share';
import type { Ask, Item, List } from '@/core/types';

interface Texts {
  message: string;
  subject: string;
}

const openSheet = ({ message, subject }: Texts) =>
  overlays.showShareActionSheet({ message, subject }, () =>
    overlays.simpleAlert('Oops!', 'Sharing does not work on this device.'),
  );

/** Lets the user pass something on. */
export const openShare = {
  item: ({ item, ...rest }: { item: Item; origin?: string; extraProps?: object; addTipContext?: boolean }) =>
    push('CoreActionShareTray', { ...rest, share: { title: 'Share item' }, item }),
  list: ({ list }: { list: List; origin?: string }) => openSheet(listTexts.getTextObject(list)),
  ask: ({ ask, origin }: { ask: Ask; origin?: string }) =>
    ask.poll
      ? push('CoreActionShareTray', { origin, share: { title: 'Share Poll' }, ask })
      : openSheet(askTexts.getTextObject(ask)),
};
