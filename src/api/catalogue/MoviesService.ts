import type { Done, Item } from '@/core/types';
import { route } from '../route';
import { MicrofilmService, type WhereToWatch } from './MicrofilmService';

class Movies extends MicrofilmService {
  searchFor(text: string, done: Done<Item[]>) {
    this.searchAt(route('moviesSearchPath'), text, done);
  }
  getById(movieId: string | number, done: Done<Item>) {
    this.recordAt(route('moviesByIdV2Path', { movieId }), done);
  }
  getInTheaters(done: Done<Item[]>) {
    this.listAt(route('moviesInTheatersPath'), done);
  }
  getSimilarItems(movieId: string | number, done: Done<Item[]>) {
    this.listAt(route('similarMoviesV2Path', { movieId }), done);
  }
  getSimilarItemsWithPromise = (movieId: string | number) =>
    this.listOrNone((done) => this.getSimilarItems(movieId, done));

  getWhereToWatch(movieId: string | number, done: Done<WhereToWatch>) {
    this.offersAt(route('moviesWhereToWatchPath', { movieId }), done);
  }
}

/** The catalogue of films. */
export const MoviesService = new Movies();
