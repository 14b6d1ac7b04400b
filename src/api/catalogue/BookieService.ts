import type { Done, Item } from '@/core/types';
import { field, listOrNone } from '../answers';
import { Config } from '../Config';
import { CoreService } from '../CoreService';
import { route } from '../route';

type Id = string | number;

class Books extends CoreService {
  search(text: string, done: Done<Item[]>) {
    this.get(route('booksSearchPath', {}, { q: text }), field('results', done));
  }
  getById(bookId: Id, done: Done<Item>) {
    this.get(route('booksByIdV2Path', { bookId }, { fields: '*' }), field('result', done));
  }
  getSimilarItems(thirdPartyId: Id, done: Done<Item[]>) {
    this.get(route('booksSimilarPath', { thirdPartyId }, {}, Config.jumpHost), field('results', done));
  }
  getSimilarItemsWithPromise = (thirdPartyId: Id) =>
    listOrNone<Item>((done) => this.getSimilarItems(thirdPartyId, done));
}

/** The catalogue of books. */
export const BookieService = new Books();
