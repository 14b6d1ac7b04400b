import type { Item } from '@/core/types';
import { Entry } from '../Entry';
import type { Refetch } from '../refetch';
import type { ItemShelf } from './shelves';

/**
 * Fields that determine an item's shelf, sort order and filters. Changing any other field doesn't re-sort the lists.
 */
const PLACING = new Set<string>([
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
  'subcategories',
  'tags',
  'watchAvailability',
  'contentRating',
  'inTheater',
] satisfies (keyof Item)[]);

export class ItemEntry extends Entry<Item> {
  /** The shelf that holds the item, if the user has saved, started or finished it. */
  shelf?: ItemShelf;

  constructor(
    key: string,
    raw: Item,
    /** Whether the server has stored this item for the user. */
    public isOwn: boolean,
    private readonly onMove: (entry: ItemEntry) => void,
    look?: () => Refetch<Item> | undefined,
  ) {
    super(key, raw, look);
  }

  protected override onWrite(names: string[]) {
    if (names.some((name) => PLACING.has(name))) this.onMove(this);
  }
}
