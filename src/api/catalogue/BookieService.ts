import type { Done, Item } from '@/core/types';
import { field, listOrNone } from '../answers';
import { Config } from '../Config';
import { request } from '../CoreService';
import { route } from '../route';

type Id = string | number;

/** The catalogue of books. */
export const BookieService = {
  search(text: string, done: Done<Item[]>) {
    request.get(route('booksSearchPath', {}, { q: text }), field('results', done));
  },
  getById(bookId: Id, done: Done<Item>) {
    request.get(route('booksByIdV2Path', { bookId }, { fields: '*' }), field('result', done));
  },
  getSimilarItems(thirdPartyId: Id, done: Done<Item[]>) {
    request.get(route('booksSimilarPath', { thirdPartyId }, {}, Config.jumpHost), field('results', done));
  },
  getSimilarItemsWithPromise: (thirdPartyId: Id) =>
    listOrNone<Item>((done) => BookieService.getSimilarItems(thirdPartyId, done)),
};
