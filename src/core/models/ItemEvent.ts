import type { Item, List } from '../types';

/** Asks for the sheet with an item's actions. It travels as JSON text. */
export class ItemEvent {
  constructor(
    readonly item: Item,
    /** The list in which the item is shown, when the actions are about that. */
    readonly list?: List,
    readonly action?: string,
    readonly context?: string,
    readonly category?: string,
  ) {}
}
