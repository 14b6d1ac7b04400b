import type { FullItem } from '@/core/FullItem';
import type { Done, Item } from '@/core/types';
import { field, listOrEmpty } from '../callbacks';
import { Config } from '../Config';
import { request } from '../CoreService';
import { route } from '../route';

type Id = string | number;

export const PodcastService = {
  search(text: string, done: Done<Item[]>) {
    request.get(route('podcastSearchPath', {}, { q: text }), field('results', done));
  },
  getById(podcastId: Id, done: Done<FullItem>) {
    request.get(route('podcastByIdV2Path', { podcastId }, { fields: '*' }), field('result', done));
  },
  getSimilarItems(thirdPartyId: Id, done: Done<Item[]>) {
    request.get(route('podcastSimilarPath', { thirdPartyId }, {}, Config.jumpHost), field('results', done));
  },
  getSimilarItemsWithPromise: (thirdPartyId: Id) =>
    listOrEmpty<Item>((done) => PodcastService.getSimilarItems(thirdPartyId, done)),
};
