import type { List } from '../types';

/** Asks for the sheet with a list's actions. It travels as JSON text. */
export class ListEvent {
  readonly list: List;

  constructor({ list }: { list: List }) {
    this.list = list;
  }
}
