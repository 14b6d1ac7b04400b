import type { Done, Item } from '@/core/types';
import { Config } from '../Config';
import { route } from '../route';
import { MicrofilmService } from './MicrofilmService';

class Podcasts extends MicrofilmService {
  search(text: string, done: Done<Item[]>) {
    this.searchAt(route('podcastSearchPath'), text, done);
  }
  getById(podcastId: string | number, done: Done<Item>) {
    this.recordAt(route('podcastByIdV2Path', { podcastId }), done);
  }
  getSimilarItems(thirdPartyId: string | number, done: Done<Item[]>) {
    this.listAt(route('podcastSimilarPath', { thirdPartyId }, {}, Config.jumpHost), done);
  }
  getSimilarItemsWithPromise = (thirdPartyId: string | number) =>
    this.listOrNone((done) => this.getSimilarItems(thirdPartyId, done));
}

/** The catalogue of podcasts. */
export const PodcastService = new Podcasts();
