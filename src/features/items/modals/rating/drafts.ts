import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { session } from '@/session/session';

const texts = new Map<string, string>();
const keyOf = (item: Item) => `${session.epoch} ${identity.getItemKey(item)}`;

/** Reviews that were begun: a tray closes at a careless touch, and the text is there when it opens again. */
export const drafts = {
  of: (item: Item) => texts.get(keyOf(item)) ?? null,
  keep: (item: Item, text: string) => void texts.set(keyOf(item), text),
  drop: (item: Item) => void texts.delete(keyOf(item)),
};
