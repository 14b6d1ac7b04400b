import type { List } from '../types';

/** Opens the action sheet of a list. Emitted as JSON. */
export class ListEvent {
  readonly list: List;

  constructor({ list }: { list: List }) {
    this.list = list;
  }
}
