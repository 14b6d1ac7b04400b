import type { Item, List } from '../types';

/** Opens the action sheet of an item. Emitted as JSON. */
export class ItemEvent {
  constructor(
    readonly item: Item,
    /** The list that contains the item, for actions that concern both. */
    readonly list?: List,
    readonly action?: string,
    readonly context?: string,
    readonly category?: string,
  ) {}
}
