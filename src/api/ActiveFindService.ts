import { CategoryHelper } from '@/core/CategoryHelper';
import type { AutocompleteResult } from '@/core/events';
import type { Ask, Done, Failure, Hashtag, Item, List } from '@/core/types';
import { itemGroups } from '@/records/items/groups';
import { session } from '@/session/session';
import { field } from './callbacks';
import { Config } from './Config';
import { request, type ReplyCallback, type Reply } from './CoreService';
import { address, route, withQuery } from './route';

/** Search options. Other filters are passed on to the server. */
export interface FindOptions {
  /** "userRecs", "trending-new" or "korvanta-v2". */
  filter?: string;
  searchText?: string;
  [name: string]: unknown;
}

interface Found {
  items: Item[];
  lists: List[];
  asks: Ask[];
  hashtags: Hashtag[];
}

type FindDone = (error?: Failure | null, items?: Item[], lists?: List[], asks?: Ask[], hashtags?: Hashtag[]) => void;

const DIRECTOR = 'imdb_director:';

function suggestMore(query: { q?: string; cat?: string }) {
  return orEmpty(
    ({ result }) => result,
    (callback: ReplyCallback<{ result: string[] }>) => request.get(route('searchSuggestionsPath', {}, query), callback),
  );
}

/** Search and the landing pages of the Find tab. */
export const ActiveFindService = {
  /** Answers "userRecs" from the user's own items if there are any, and routes a director's id to its own endpoint. */
  find(category: string, options: FindOptions, done: FindDone): void {
    if (options.filter === 'userRecs') {
      const own = itemGroups.getMyStuffItemsForCategory(category);
      if (own.length > 0) return done(null, own);
      return ActiveFindService.find(category, { ...options, filter: 'trending-new' }, done);
    }
    if (options.searchText?.startsWith(DIRECTOR)) {
      const imdbId = options.searchText.split(':')[1] ?? '';
      return ActiveFindService.getItemsByDirector(imdbId, ({ error, items }) => done(error, items, [], [], []));
    }
    const body = { options: { ...options, ...(session.signedIn && { userId: session.userId }) } };
    request.post<Found>(route('activeFindPath', { category }), body, ({ error, items, lists, asks, hashtags }) =>
      done(error, items, lists, asks, hashtags),
    );
  },

  findGlobal(category: string, options: FindOptions, done: FindDone) {
    const url = route('activeFindPath', { category }, {}, Config.jumpHost);
    const body = { options: { ...options, userId: session.userId } };
    request.post<Found>(url, body, ({ error, items, lists }) => done(error, items, lists));
  },

  getLandingPage(category: string, genre: string | null | undefined, done: Done<object>) {
    const url = withQuery(`${route('activeLandingPath', { category })}/`, { genre: genre ?? '' });
    request.get(url, field('page', done));
  },

  /** The first collection that matches the tags, or null. */
  getLandingDataByTags(category: string, tags: string[], done: Done<{ items?: Item[] }>) {
    const url = route('activeLandingByTagsPath', { category });
    request.post<{ slots: { items?: Item[] }[] }>(url, { tags }, ({ error, slots }) => done(error, slots?.[0] ?? null));
  },

  getRelated(category: string, thirdPartyId: string | number, done: Done<Item[]>) {
    request.get(route('getRelated', { category, thirdPartyId }, {}, Config.jumpHost), field('results', done));
  },

  getItemsByDirector(imdbId: string, done: ReplyCallback<{ items: Item[] }>) {
    request.get(route('itemsByImdbDirectorPath', { imdbId }), done);
  },

  /** People are searched by handle, with `MentionService`. */
  getAutocompleteSuggestions(category: string, searchValue: string, done: Done<AutocompleteResult[]>) {
    if (category === 'People') return done(null, []);
    const values = { category: CategoryHelper.format(category), searchValue };
    request.get(route('getAutocompleteSuggestions', values), field('results', done));
  },

  search(query = 'random', done: ReplyCallback<{ results: Item[] }>) {
    request.get(route('activeSearch', {}, { q: query }), done);
  },

  getItemsFromRecommender(geoLocation: object, done: Done<Item[]>) {
    request.post(address('/api/find/lab/recommender'), { geoLocation }, field('results', done));
  },

  /** Searches with a prompt such as "something like Dune but funnier". */
  intentfulSearch(prompt?: string | null, filters: object = {}, useTitleSearch = false) {
    const body = { filters, ...(prompt && { prompt }), ...(useTitleSearch && { useTitleSearch }) };
    return orEmpty(
      ({ items }) => items,
      (callback: ReplyCallback<{ items: Item[] }>) => request.post(route('intentfulSearchPath'), body, callback),
    );
  },

  searchItems(query: string, category = 'global') {
    const url = route('searchItemsPath', { query, category });
    return orEmpty(
      ({ items }) => items,
      (callback: ReplyCallback<{ items: Item[] }>) => request.get(url, callback),
    );
  },

  /** Suggests prompts that complete the text typed so far. */
  getSearchSuggestions(query: string) {
    return suggestMore({ q: query });
  },

  getSearchSuggestionsForCategory(category: string) {
    return suggestMore({ cat: category.toLowerCase() });
  },
};

/** Wraps a call in a promise. Rejects with an empty array, so that callers can render the result either way. */
const orEmpty = <T, R>(pick: (reply: Reply<T>) => R[] | undefined, call: (callback: ReplyCallback<T>) => void) =>
  new Promise<R[]>((resolve, reject: (nothing: R[]) => void) => {
    call((reply) => (reply.error ? reject([]) : resolve(pick(reply) ?? [])));
  });
