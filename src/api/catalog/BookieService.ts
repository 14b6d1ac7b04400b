import type { FullItem } from '@/core/FullItem';
import type { Done, Item } from '@/core/types';
import { field, listOrEmpty } from '../callbacks';
import { Config } from '../Config';
import { request } from '../CoreService';
import { route } from '../route';

type Id = string | number;

/** The book catalog. */
export const BookieService = {
  search(text: string, done: Done<Item[]>) {
    request.get(route('booksSearchPath', {}, { q: text }), field('results', done));
  },
  getById(bookId: Id, done: Done<FullItem>) {
    request.get(route('booksByIdV2Path', { bookId }, { fields: '*' }), field('result', done));
  },
  getSimilarItems(thirdPartyId: Id, done: Done<Item[]>) {
    request.get(route('booksSimilarPath', { thirdPartyId }, {}, Config.jumpHost), field('results', done));
  },
  getSimilarItemsWithPromise: (thirdPartyId: Id) =>
    listOrEmpty<Item>((done) => BookieService.getSimilarItems(thirdPartyId, done)),
};
