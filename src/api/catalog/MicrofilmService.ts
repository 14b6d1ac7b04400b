import type { FullItem } from '@/core/FullItem';
import type { Done, Item } from '@/core/types';
import { field } from '../callbacks';
import { Config } from '../Config';
import { request } from '../CoreService';
import type { QueryOf, Url } from '../endpoints';
import { withQuery } from '../route';
import type { WhereToWatch } from '../routes/catalog';
import type { Endpoints } from '../routes/sharedRoutes';

/**
 * Returns the URL for a path. `Name` is always a movie endpoint, because the matching endpoint for shows has the same
 * parameters and response.
 */
const urlOf = <Name extends keyof Endpoints>(path: string, query?: { [Value in QueryOf<Endpoints[Name]>]?: string }) =>
  withQuery((Config.host + path) as Url<{ GET: Endpoints[Name] }>, query);

/** Requests that the movie and show catalogs share. Each function takes the path of its endpoint. */
export const MicrofilmService = {
  search: (path: string, text: string, done: Done<Item[]>) =>
    request.get(urlOf<'GET moviesSearchPath'>(path, { q: text }), field('results', done)),

  getById: (path: string, done: Done<FullItem>) =>
    request.get(urlOf<'GET moviesByIdV2Path'>(path, { fields: '*' }), field('result', done)),

  getInTheaters: (path: string, done: Done<Item[]>) =>
    request.get(urlOf<'GET moviesInTheatersPath'>(path), field('results', done)),

  getSimilar: (path: string, done: Done<Item[]>) =>
    request.get(urlOf<'GET similarMoviesV2Path'>(path), field('results', done)),

  getWhereToWatch: (path: string, done: Done<WhereToWatch>) =>
    request.get(urlOf<'GET moviesWhereToWatchPath'>(path), field('result', done)),
};
