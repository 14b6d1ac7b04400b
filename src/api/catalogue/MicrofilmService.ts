import type { Done, Item } from '@/core/types';
import { CoreService } from '../CoreService';
import { withQuery } from '../route';

/** Where a title can be watched. */
export interface WhereToWatch {
  availabilities?: { provider_name: string }[];
}

/** What the catalogues of films and shows have in common. Takes the address of each call. */
export class MicrofilmService extends CoreService {
  protected searchAt(url: string, text: string, done: Done<Item[]>) {
    this.listAt(withQuery(url, { q: text }), done);
  }

  protected recordAt(url: string, done: Done<Item>) {
    this.get<{ result: Item }>(withQuery(url, { fields: '*' }), ({ error, result }) => done(error, result));
  }

  protected offersAt(url: string, done: Done<WhereToWatch>) {
    this.get<{ result: WhereToWatch }>(url, ({ error, result }) => done(error, result));
  }

  protected listAt(url: string, done: Done<Item[]>) {
    this.get<{ results: Item[] }>(url, ({ error, results }) => done(error, results));
  }

  /** The same as a promise that never fails. */
  protected listOrNone = (ask: (done: Done<Item[]>) => void) =>
    new Promise<Item[]>((resolve) => ask((error, items) => resolve((!error && items) || [])));
}
