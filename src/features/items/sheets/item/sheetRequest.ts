import type { EventArgs } from '@/core/events';
import type { Item, List } from '@/core/types';

/** What the sheet is about: an item, maybe in a list, or a list alone. */
export interface SheetRequest {
  item?: Item;
  list?: List;
  origin: string;
  /** The item came from somebody, maybe with a tip. */
  addTipContext: boolean;
  /** Opens with the lists at once. */
  startsWithLists: boolean;
  extraProps: object;
}

/** Reads the arguments of the event: the subject as JSON text, who asks, and properties for analytics. */
export function readSheetRequest([
  json,
  from = {},
  extraProps = {},
]: EventArgs<'item.SHOW_ACTIONSHEET'>): SheetRequest | null {
  let subject: { item?: Item; list?: List };
  try {
    subject = JSON.parse(json) as typeof subject;
  } catch {
    return null;
  }
  const { item, list } = subject ?? {};
  if (!item && !list) return null;
  const { origin = 'Unknown', action } = from;
  return {
    item,
    list,
    origin,
    addTipContext: origin === 'Feed' || origin === 'Profile-Feed',
    startsWithLists: !!item && action === 'addToList',
    extraProps,
  };
}
