import { CategoryHelper } from '@/core/CategoryHelper';
import type { AutocompleteResult } from '@/core/events';
import type { Ask, Discussion, Done, Failure, Hashtag, Item, List } from '@/core/types';
import { itemGroups } from '@/records/items/groups';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { field } from './callbacks';
import { Config } from './Config';
import { request, type ReplyCallback } from './CoreService';
import { promised } from './promised';
import { route, appendTo, withQuery } from './route';
import type { CuratedStack, FindOptions, WishFilters } from './routes/find';

type FindDone = (
  error?: Failure | null,
  items?: Item[],
  lists?: List[],
  asks?: Ask[],
  hashtags?: Hashtag[],
  discussions?: Discussion[],
) => void;

const DIRECTOR = 'imdb_director:';

function suggestMore(query: { q?: string; cat?: string }) {
  return orEmpty(promised.get(route('searchSuggestionsPath', {}, query)).then(({ result }) => result));
}

/** Requests for searching, and for what the user can browse before a search. */
export const ActiveFindService = {
  /**
   * Searches a category. The filter "userRecs" returns the user's own items, or trending ones if there are none. The
   * search text "imdb_director:ID" returns the director's titles.
   */
  find(category: string, options: FindOptions, done: FindDone): void {
    if (options.filter === 'userRecs') {
      return itemRecords.whenAllLoaded(() => {
        const own = itemGroups.getMyStuffItemsForCategory(category);
        if (own.length > 0) return done(null, own);
        ActiveFindService.find(category, { ...options, filter: 'trending-new' }, done);
      });
    }
    if (options.searchText?.startsWith(DIRECTOR)) {
      const imdbId = options.searchText.split(':')[1] ?? '';
      return ActiveFindService.getItemsByDirector(imdbId, ({ error, items }) => done(error, items, [], [], []));
    }
    const body = { options: { ...options, ...(session.signedIn && { userId: session.userId }) } };
    request.post(route('activeFindPath', { category }), body, ({ error, items, lists, asks, hashtags, discussions }) =>
      done(error, items, lists, asks, hashtags, discussions),
    );
  },

  findGlobal(category: string, options: FindOptions, done: FindDone) {
    const url = route('activeFindPath', { category }, {}, Config.jumpHost);
    const body = { options: { ...options, userId: session.userId } };
    request.post(url, body, ({ error, items, lists }) => done(error, items, lists));
  },

  getLandingPage(category: string, genre: string | null | undefined, done: Done<{ items: Item[] }>) {
    const url = withQuery(appendTo(route('activeLandingPath', { category }), '/'), { genre: genre ?? '' });
    request.get(url, field('page', done));
  },

  getLandingDataByTags(category: string, tags: string[], done: Done<CuratedStack>) {
    const url = route('activeLandingByTagsPath', { category });
    request.post(url, { tags }, ({ error, slots }) => done(error, slots?.[0] ?? null));
  },

  getRelated(category: string, thirdPartyId: string | number, done: Done<Item[]>) {
    request.get(route('getRelated', { category, thirdPartyId }, {}, Config.jumpHost), field('results', done));
  },

  getItemsByDirector(imdbId: string, done: ReplyCallback<{ items: Item[] }>) {
    request.get(route('itemsByImdbDirectorPath', { imdbId }), done);
  },

  getAutocompleteSuggestions(category: string, searchValue: string, done: Done<AutocompleteResult[]>) {
    if (category === 'People') return done(null, []);
    const values = { category: CategoryHelper.format(category), searchValue };
    request.get(route('getAutocompleteSuggestions', values), field('results', done));
  },

  search(query = 'random', done: ReplyCallback<{ results: Item[] }>) {
    request.get(route('activeSearch', {}, { q: query }), done);
  },

  getItemsFromRecommender(geoLocation: object, done: Done<Item[]>) {
    request.post(route('recommenderPath'), { geoLocation }, field('results', done));
  },

  /** Searches with a prompt such as "something like Dune but funnier". */
  intentfulSearch(prompt?: string | null, filters: WishFilters = {}, useTitleSearch = false) {
    const body = { filters, ...(prompt && { prompt }), ...(useTitleSearch && { useTitleSearch }) };
    return orEmpty(promised.post(route('intentfulSearchPath'), body).then(({ items }) => items));
  },

  searchItems(query: string, category = 'global') {
    return orEmpty(promised.get(route('searchItemsPath', { query, category })).then(({ items }) => items));
  },

  /** Suggests complete prompts for what the user has typed so far, in all categories or just one. */
  getSearchSuggestions(query: string, category?: string) {
    return suggestMore({ q: query, cat: category?.toLowerCase() });
  },

  getSearchSuggestionsForCategory(category: string) {
    return suggestMore({ cat: category.toLowerCase() });
  },
};

/** If the request fails, rejects with an empty array, so that callers can render the result either way. */
const orEmpty = <T>(found: Promise<T[]>): Promise<T[]> => found.catch(() => Promise.reject([]));
