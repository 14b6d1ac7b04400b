import { _isComputingDerivation, comparer, createAtom, type IAtom, runInAction } from 'mobx';
import type { Item } from '@/core/types';
import type { ItemShelf } from './shelves';

/** The fields that decide where an item stands in the user's lists. */
const PLACING = new Set<PropertyKey>([
  'bookmarked',
  'inProgress',
  'doneIt',
  'recommended',
  'rating',
  'categories',
  'createDate',
  'doneItDate',
  'myStuffCreateDate',
  'myStuffLastUpdateDate',
  'belongsToLists',
] satisfies (keyof Item)[]);

const isSame = (one: unknown, other: unknown) =>
  one === other || (typeof one === 'object' && typeof other === 'object' && comparer.structural(one, other));

type Fields = Record<PropertyKey, unknown>;

/**
 * One item of the store. `record` is what everybody else holds: it reads and writes like the plain item, tells
 * observers of changes to it, and stays the same object. It has one observable for all its fields, made when
 * something first observes it; with one for each field ten thousand items would take 180 MB instead of 10.
 */
export class ItemEntry implements ProxyHandler<Item> {
  readonly record: Item;
  /** Where the item stands in the user's lists. */
  shelf?: ItemShelf;
  private atom?: IAtom;
  /** What the service knows, while changes of the user are on their way to it. */
  private settled?: Item;
  private changes: Item[] = [];

  constructor(
    readonly key: string,
    readonly raw: Item,
    /** The server has a record of it that is the user's. */
    public isOwn: boolean,
    private readonly onMove: (entry: ItemEntry) => void,
  ) {
    this.record = new Proxy(raw, this);
  }

  /** The item without the changes that the service has yet to hear of. */
  get known(): Item {
    return this.settled ?? this.raw;
  }

  get isWaiting() {
    return this.changes.length > 0;
  }

  /** Takes in what the service says. What the user has changed since stays on top. */
  hear(fields: Item) {
    if (this.settled) Object.assign(this.settled, fields);
    this.write(this.isWaiting ? Object.assign({}, fields, ...this.changes) : fields);
  }

  /** Shows a change before the service has heard of it. The result ends the wait: the change is kept, or taken back. */
  expect(change: Item) {
    this.settled ??= { ...this.raw };
    this.changes.push(change);
    this.write(change);
    return (isKept: boolean) => {
      const settled = this.settled!;
      this.changes = this.changes.filter((other) => other !== change);
      if (isKept) Object.assign(settled, change);
      const names = Object.keys(change) as (keyof Item)[];
      const before = Object.fromEntries(names.map((name) => [name, settled[name]]));
      this.write(Object.assign(before, ...this.changes));
      if (!this.isWaiting) this.settled = undefined;
    };
  }

  // What a proxy does when its item is read or written.

  get(raw: Item, name: PropertyKey) {
    this.observed();
    return (raw as Fields)[name];
  }

  has(raw: Item, name: PropertyKey) {
    this.observed();
    return name in raw;
  }

  ownKeys(raw: Item) {
    this.observed();
    return Reflect.ownKeys(raw);
  }

  set(_raw: Item, name: PropertyKey, value: unknown) {
    if (this.settled) (this.settled as Fields)[name] = value;
    this.write({ [name]: value });
    return true;
  }

  deleteProperty(raw: Item, name: PropertyKey) {
    return this.set(raw, name, undefined);
  }

  private observed() {
    if (!_isComputingDerivation()) return;
    this.atom ??= createAtom('item');
    this.atom.reportObserved();
  }

  private write(fields: Item) {
    const raw = this.raw as Fields;
    const changed = Object.entries(fields).filter(([name, value]) => !isSame(raw[name], value));
    if (!changed.length) return;
    runInAction(() => {
      for (const [name, value] of changed) raw[name] = value;
      if (changed.some(([name]) => PLACING.has(name))) this.onMove(this);
      this.atom?.reportChanged();
    });
  }
}
