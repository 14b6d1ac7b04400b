import type { Done, Item } from '@/core/types';
import { Config } from '../Config';
import { route } from '../route';
import { MicrofilmService } from './MicrofilmService';

class Books extends MicrofilmService {
  search(text: string, done: Done<Item[]>) {
    this.searchAt(route('booksSearchPath'), text, done);
  }
  getById(bookId: string | number, done: Done<Item>) {
    this.recordAt(route('booksByIdV2Path', { bookId }), done);
  }
  getSimilarItems(thirdPartyId: string | number, done: Done<Item[]>) {
    this.listAt(route('booksSimilarPath', { thirdPartyId }, {}, Config.jumpHost), done);
  }
  getSimilarItemsWithPromise = (thirdPartyId: string | number) =>
    this.listOrNone((done) => this.getSimilarItems(thirdPartyId, done));
}

/** The catalogue of books. */
export const BookieService = new Books();
