import { action, makeObservable, observable } from 'mobx';
import type { List } from '@/core/types';

/** The lists that the user made or saved. There is one record for each, which stays the same object. */
export class HeldLists {
  listsMap: Record<string, List> = {};
  /** The same records in the order in which they came. */
  lists: List[] = [];

  constructor() {
    makeObservable(this, {
      listsMap: observable.shallow,
      lists: observable.shallow,
      _hold: action,
      _removeList: action,
    });
  }

  /** Takes a list in. What is new about a list that is there already goes into its record. */
  _hold(list: List): List {
    const held = this.listsMap[list._id];
    if (held) return Object.assign(held, list);
    const record = observable({ ...list }, undefined, { deep: false });
    this.listsMap[list._id] = record;
    this.lists.push(record);
    return record;
  }

  _removeList({ _id }: List) {
    delete this.listsMap[_id];
    this.lists = this.lists.filter((list) => list._id !== _id);
  }
}
