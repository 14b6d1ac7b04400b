import type { CastCrew, FullItem } from '@/core/FullItem';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { ScrapedItem } from '@/core/models/ScrapedItem';
import type { Done, Failure, Item } from '@/core/types';
import { session } from '@/session/session';
import { field } from '../callbacks';
import { BookieService } from '../catalog/BookieService';
import { MoviesService } from '../catalog/MoviesService';
import { PlacesService } from '../catalog/PlacesService';
import { PodcastService } from '../catalog/PodcastService';
import { ShowsService } from '../catalog/ShowsService';
import { request, type ReplyCallback } from '../CoreService';
import { route } from '../route';

type Id = string | number;

export interface CastMember {
  /** Empty if the person has no IMDb entry. */
  imdbId: string;
  name: string;
  type?: 'actor';
}

const SEARCH_FIELDS = 'title,description,categories,imageURL';
const ITEM_FIELDS =
  'title,description,image,bookmarked,recommended,doneIt,disliked,archived,thirdPartyId,thirdPartyProvider,' +
  'belongsToList,complainCount,lastUpdateDate,createDate,url,curated,geoLocation,doneItDate';

/**
 * Loads a title's catalog record and its cast in parallel. If only the cast fails, passes both the record and the
 * error.
 */
async function getWithCast(thirdPartyId: Id, category: 'Movies' | 'Shows', done: Done<FullItem>) {
  const catalog = category === 'Movies' ? MoviesService : ShowsService;
  const [[recordError, record], [castError, cast]] = await Promise.all([
    both<FullItem>((callback) => catalog.getById(thirdPartyId, callback)),
    both<{ imdbCastCrew?: CastCrew }>((callback) =>
      itemLookups.getItemImdbDataByThirdPartyId(thirdPartyId, category, callback),
    ),
  ]);
  done(recordError ?? castError, record && cast ? { ...record, imdbCastCrew: cast.imdbCastCrew } : record);
}

/** Reads items from the server and scrapes web pages. Stores nothing. */
export const itemLookups = {
  search(text: string, fields: string | null | undefined, done: ReplyCallback<{ items: Item[] }>) {
    request.get(route('itemSearchPath', {}, { q: text, fields: fields || SEARCH_FIELDS }), done);
  },

  getItemById(
    itemId: string | undefined,
    fields: string | null | undefined,
    _populate: string | null | undefined,
    done: Done<Item>,
  ) {
    request.get(route('updateItemPath', { itemId }, { fields: fields || ITEM_FIELDS }), field('item', done));
  },

  getItemByThirdPartyId(thirdPartyId: Id | null | undefined, category: string | undefined, done: Done<FullItem>) {
    if (!thirdPartyId) return done({ message: 'thirdPartyId is required' });
    switch (category) {
      case 'Books':
        return BookieService.getById(thirdPartyId, done);
      case 'Podcasts':
        return PodcastService.getById(thirdPartyId, done);
      case 'Places':
      case 'Restaurants':
        return PlacesService.getById(thirdPartyId, '*', (error, places) => done(error, places?.[0] ?? {}));
      case 'Movies':
      case 'Shows':
        return void getWithCast(thirdPartyId, category, done);
      default:
        return itemLookups.getCustomItemDetailsByThirdPartyId(thirdPartyId, done);
    }
  },

  getCustomItemDetailsByThirdPartyId(thirdPartyId: Id, done: Done<FullItem>) {
    request.get(route('customItemDetailsPath', { thirdPartyId }), field('item', done));
  },

  getCustomItemDetailsByThirdPartyIdWithCategory(thirdPartyId: Id, category: string, done: Done<Item>) {
    request.get(route('customItemDetailsPath', { thirdPartyId }, { category }), field('item', done));
  },

  getFullItem(thirdPartyId: Id, category: string, done: Done<FullItem>) {
    request.get(route('fullItemDetailsPath', { category, thirdPartyId }), field('item', done));
  },

  getUsersRecommendedItem(category: string, thirdPartyId: Id, done: Done<Item>) {
    const { userId } = session;
    request.get(route('recommendedItemFetchPath', { category, thirdPartyId, userId }), field('item', done));
  },

  getUsersPostData(category: string, thirdPartyId: Id, userId: string, done: Done<Item>) {
    request.get(route('userPostDataPath', { category, thirdPartyId, userId }), field('item', done));
  },

  getItemImdbDataByThirdPartyId(thirdPartyId: Id, category: string, done: Done<{ imdbCastCrew?: CastCrew }>) {
    const url = route('itemImdbDataPath', { category, thirdPartyId });
    request.get(url, ({ error, itemInfo }) => done(error, itemInfo));
  },

  /** Returns the cast of a movie or show, or undefined for other categories and after an error. */
  getCast(category?: string, thirdPartyId?: Id): Promise<CastMember[] | undefined> {
    if (!thirdPartyId || !['movies', 'shows'].includes(category?.toLowerCase() ?? ''))
      return Promise.resolve(undefined);
    return new Promise((resolve) => {
      request.get(route('getCastPath', { category, thirdPartyId }), ({ error, imdbCastCrew, casts }) => {
        if (error) return resolve(undefined);
        if (!imdbCastCrew?.actor) return resolve([]);
        const ids = new Map(imdbCastCrew.actor.map(({ name, imdbId }) => [name, imdbId]));
        resolve(
          casts?.map((name) => {
            const imdbId = ids.get(name);
            return imdbId ? { imdbId, name, type: 'actor' } : { imdbId: '', name };
          }),
        );
      });
    });
  },

  getItemsForImdbIdAndRole(imdbId: string, role: string): Promise<Item[] | undefined> {
    return new Promise((resolve) => {
      request.get(route('getImdbIdAndRolePath', { role, imdbId }), ({ error, items }) =>
        resolve(error ? undefined : items),
      );
    });
  },

  getSuggestionsByTag(category: string, tag: string, done: Done<Item[]>) {
    const name = category.toLowerCase();
    const url = route('suggestionsByTagPath', { category: isScreenplayCategory(name) ? 'screenplay' : name, tag });
    request.get(url, ({ error, items }) => done(error, items));
  },

  /** Loads a link preview. It is empty after an error. */
  scrapeUrl(page: string, done: Done<ScrapedItem>) {
    request.get(route('scrapeItemPath', {}, { url: page }), (reply) => done(reply.error, new ScrapedItem(reply)));
  },

  urlSearch(name: string, done: Done<unknown>) {
    request.get(route('urlSearchPath', {}, { name }), field('data', done));
  },

  openTableLookup(
    title: string,
    address: string,
    geoLocation: Item['geoLocation'],
    phone: string,
    done: Done<unknown>,
  ) {
    const body = { title, address, geoLocation, phone };
    request.post(route('openTableLookupPath'), body, field('result', done));
  },
};

const both = <T>(ask: (done: Done<T>) => void) =>
  new Promise<[error?: Failure | null, result?: T | null]>((resolve) => ask((...result) => resolve(result)));
