import type { FullItem } from '@/core/FullItem';
import type { Done, Item } from '@/core/types';
import { listOrEmpty } from '../callbacks';
import { Config } from '../Config';
import { fillRoute } from '../fillRoute';
import type { WhereToWatch } from '../routes/catalog';
import { MicrofilmService } from './MicrofilmService';

type Id = string | number;

export const ShowsService = {
  searchFor: (text: string, done: Done<Item[]>) => MicrofilmService.search(Config.showsSearchPath, text, done),
  getById: (showId: Id, done: Done<FullItem>) =>
    MicrofilmService.getById(fillRoute(Config.showsByIdPath, { showId }), done),
  getSimilarItems: (showId: Id, done: Done<Item[]>) =>
    MicrofilmService.getSimilar(fillRoute(Config.similarShowsPath, { showId }), done),
  getSimilarItemsWithPromise: (showId: Id) => listOrEmpty<Item>((done) => ShowsService.getSimilarItems(showId, done)),
  getWhereToWatch: (showId: Id, done: Done<WhereToWatch>) =>
    MicrofilmService.getWhereToWatch(fillRoute(Config.showsWhereToWatchPath, { showId }), done),
};
