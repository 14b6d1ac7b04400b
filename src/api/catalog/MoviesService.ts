import type { FullItem } from '@/core/FullItem';
import type { Done, Item } from '@/core/types';
import { listOrEmpty } from '../callbacks';
import { Config } from '../Config';
import { fillRoute } from '../fillRoute';
import type { WhereToWatch } from '../routes/catalog';
import { MicrofilmService } from './MicrofilmService';

type Id = string | number;

export const MoviesService = {
  searchFor: (text: string, done: Done<Item[]>) => MicrofilmService.search(Config.moviesSearchPath, text, done),
  getById: (movieId: Id, done: Done<FullItem>) =>
    MicrofilmService.getById(fillRoute(Config.moviesByIdV2Path, { movieId }), done),
  getInTheaters: (done: Done<Item[]>) => MicrofilmService.getInTheaters(Config.moviesInTheatersPath, done),
  getSimilarItems: (movieId: Id, done: Done<Item[]>) =>
    MicrofilmService.getSimilar(fillRoute(Config.similarMoviesV2Path, { movieId }), done),
  getSimilarItemsWithPromise: (movieId: Id) =>
    listOrEmpty<Item>((done) => MoviesService.getSimilarItems(movieId, done)),
  getWhereToWatch: (movieId: Id, done: Done<WhereToWatch>) =>
    MicrofilmService.getWhereToWatch(fillRoute(Config.moviesWhereToWatchPath, { movieId }), done),
};
