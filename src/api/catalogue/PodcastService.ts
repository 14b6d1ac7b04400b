import type { Done, Item } from '@/core/types';
import { field, listOrNone } from '../answers';
import { Config } from '../Config';
import { CoreService } from '../CoreService';
import { route } from '../route';

type Id = string | number;

class Podcasts extends CoreService {
  search(text: string, done: Done<Item[]>) {
    this.get(route('podcastSearchPath', {}, { q: text }), field('results', done));
  }
  getById(podcastId: Id, done: Done<Item>) {
    this.get(route('podcastByIdV2Path', { podcastId }, { fields: '*' }), field('result', done));
  }
  getSimilarItems(thirdPartyId: Id, done: Done<Item[]>) {
    this.get(route('podcastSimilarPath', { thirdPartyId }, {}, Config.jumpHost), field('results', done));
  }
  getSimilarItemsWithPromise = (thirdPartyId: Id) =>
    listOrNone<Item>((done) => this.getSimilarItems(thirdPartyId, done));
}

/** The catalogue of podcasts. */
export const PodcastService = new Podcasts();
