import type { Item } from '@/core/types';
import { Entry } from '../Entry';
import type { LookAgain } from '../lookAgain';
import type { ItemShelf } from './shelves';

/** The fields that decide where an item stands in the user's lists, and by which filters it is found there. */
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

/** One item of the store. */
export class ItemEntry extends Entry<Item> {
  /** Where the item stands in the user's lists. */
  shelf?: ItemShelf;

  constructor(
    key: string,
    raw: Item,
    /** The server has a record of it that is the user's. */
    public isOwn: boolean,
    private readonly onMove: (entry: ItemEntry) => void,
    look?: () => LookAgain<Item> | undefined,
  ) {
    super(key, raw, look);
  }

  protected override onWrite(names: string[]) {
    if (names.some((name) => PLACING.has(name))) this.onMove(this);
  }
}
