import type { Done, Item } from '@/core/types';
import { route } from '../route';
import { MicrofilmService, type WhereToWatch } from './MicrofilmService';

class Shows extends MicrofilmService {
  searchFor(text: string, done: Done<Item[]>) {
    this.searchAt(route('showsSearchPath'), text, done);
  }
  getById(showId: string | number, done: Done<Item>) {
    this.recordAt(route('showsByIdPath', { showId }), done);
  }
  getSimilarItems(showId: string | number, done: Done<Item[]>) {
    this.listAt(route('similarShowsPath', { showId }), done);
  }
  getSimilarItemsWithPromise = (showId: string | number) =>
    this.listOrNone((done) => this.getSimilarItems(showId, done));

  getWhereToWatch(showId: string | number, done: Done<WhereToWatch>) {
    this.offersAt(route('showsWhereToWatchPath', { showId }), done);
  }
}

/** The catalogue of shows. */
export const ShowsService = new Shows();
