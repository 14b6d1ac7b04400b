import { runInAction } from 'mobx';
import { identity } from '@/core/items/identity';
import type { Failure, Item, List } from '@/core/types';

interface Move {
  /** Whether the list has the item as far as the server has said, and where it stood. */
  isIn: boolean;
  entry: Item;
  place: number;
  /** Requests without an answer. */
  waiting: number;
}

const moves = new WeakMap<List, Map<string, Move>>();

const placeOf = ({ items = [] }: List, item: Item) => items.findIndex((other) => identity.isSameItem(other, item));

function put(list: List, item: Item, isIn: boolean, place = Infinity) {
  const { items: before = [], itemsCount = before.length } = list;
  if (placeOf(list, item) >= 0 === isIn) return;
  const items = isIn
    ? [...before.slice(0, place), item, ...before.slice(place)]
    : before.filter((other) => !identity.isSameItem(other, item));
  runInAction(() => Object.assign(list, { items, itemsCount: Math.max(0, itemsCount + items.length - before.length) }));
}

/**
 * Shows an item in a list, or out of it, before the server has heard of that. The result takes the server's answer:
 * after the last one the item stands where the server has it, whatever else has come into the list meanwhile.
 */
export function moveItem(list: List, item: Item, isIn: boolean): (error?: Failure | null) => void {
  const ofList = moves.get(list) ?? new Map<string, Move>();
  moves.set(list, ofList);
  const key = identity.getItemKey(item);
  const place = placeOf(list, item);
  const move = ofList.get(key) ?? { isIn: place >= 0, entry: list.items?.[place] ?? item, place, waiting: 0 };
  ofList.set(key, move);
  move.waiting += 1;
  put(list, move.entry, isIn);

  return (error) => {
    if (!error) move.isIn = isIn;
    move.waiting -= 1;
    if (move.waiting) return;
    ofList.delete(key);
    put(list, move.entry, move.isIn, move.place < 0 ? undefined : move.place);
  };
}
