import type { EventArgs } from '@/core/events';
import type { Item, List } from '@/core/types';

/** The sheet's subject: an item, possibly in a list, or just a list. */
export interface SheetRequest {
  item?: Item;
  list?: List;
  origin: string;
  /** For analytics: whether the item comes from another user's post, which may contain a tip. */
  addTipContext: boolean;
  /** Opens the sheet with the user's lists instead of the actions. */
  startsWithLists: boolean;
  extraProps: object;
}

/** Parses the event's arguments: the subject as JSON, the caller, and analytics properties. */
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
