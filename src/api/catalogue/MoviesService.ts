import type { Done, Item } from '@/core/types';
import { listOrNone } from '../answers';
import { Config } from '../Config';
import { fillRoute } from '../fillRoute';
import { MicrofilmService, type WhereToWatch } from './MicrofilmService';

type Id = string | number;

class Movies extends MicrofilmService {
  searchFor(text: string, done: Done<Item[]>) {
    this.search(Config.moviesSearchPath, text, done);
  }
  override getById(movieId: Id, done: Done<Item>) {
    super.getById(fillRoute(Config.moviesByIdV2Path, { movieId }), done);
  }
  override getInTheaters(done: Done<Item[]>): void;
  override getInTheaters(path: string, done: Done<Item[]>): void;
  override getInTheaters(...args: [Done<Item[]>] | [string, Done<Item[]>]) {
    super.getInTheaters(Config.moviesInTheatersPath, args.at(-1) as Done<Item[]>);
  }
  getSimilarItems(movieId: Id, done: Done<Item[]>) {
    this.getSimilar(fillRoute(Config.similarMoviesV2Path, { movieId }), done);
  }
  getSimilarItemsWithPromise = (movieId: Id) => listOrNone<Item>((done) => this.getSimilarItems(movieId, done));

  override getWhereToWatch(movieId: Id, done: Done<WhereToWatch>) {
    super.getWhereToWatch(fillRoute(Config.moviesWhereToWatchPath, { movieId }), done);
  }
}

/** The catalogue of films. */
export const MoviesService = new Movies();
