import type { Done, Item } from '@/core/types';
import { listOrNone } from '../answers';
import { Config } from '../Config';
import { fillRoute } from '../fillRoute';
import { MicrofilmService, type WhereToWatch } from './MicrofilmService';

type Id = string | number;

class Shows extends MicrofilmService {
  searchFor(text: string, done: Done<Item[]>) {
    this.search(Config.showsSearchPath, text, done);
  }
  override getById(showId: Id, done: Done<Item>) {
    super.getById(fillRoute(Config.showsByIdPath, { showId }), done);
  }
  getSimilarItems(showId: Id, done: Done<Item[]>) {
    this.getSimilar(fillRoute(Config.similarShowsPath, { showId }), done);
  }
  getSimilarItemsWithPromise = (showId: Id) => listOrNone<Item>((done) => this.getSimilarItems(showId, done));

  override getWhereToWatch(showId: Id, done: Done<WhereToWatch>) {
    super.getWhereToWatch(fillRoute(Config.showsWhereToWatchPath, { showId }), done);
  }
}

/** The catalogue of shows. */
export const ShowsService = new Shows();
