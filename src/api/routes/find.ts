import type { AutocompleteResult } from '@/core/events';
import type { Ask, Discussion, Hashtag, Item, List, SuggestedUser, User } from '@/core/types';
import type { EndpointsOf } from '../endpoints';
import type { Position } from './catalog';

export const findRoutes = {
  onboardingSuggestedUsers: '/api/find/onboarding/suggested/users',
  activeFindPath: '/api/find/:category',
  activeLandingPath: '/api/find/landing/:category',
  activeLandingByTagsPath: '/api/find/slots/by/tag/:category',
  getAutocompleteSuggestions: '/api/find/autocomplete/v2/:category/?q=:searchValue',
  recommenderPath: '/api/find/lab/recommender',
  activeSearch: '/api/screenplay/search',
  intentfulSearchPath: '/api/gptplugin/intentful/search',
  searchSuggestionsPath: '/api/gptplugin/suggest/more',
  searchItemsPath: '/api/search/items?q=:query&category=:category',
  peopleSuggestionsPath: '/api/suggestions/people?maxResults=120',
  moviesSuggestionsPath: '/api/suggestions/movies',
  showsSuggestionsPath: '/api/suggestions/shows',
  booksSuggestionsPath: '/api/suggestions/books',
  podcastsSuggestionsPath: '/api/suggestions/podcasts',
  restaurantsSuggestionsPath: '/api/suggestions/restaurants',
  placesSuggestionsPath: '/api/suggestions/places',
} as const;

/** Several lists on one theme. */
export interface CuratedStack {
  category?: string;
  meta?: { header?: string; title?: string; description?: string; image?: string };
  stackedLists?: List[];
}

/** Content that the editors have placed among trending titles. */
export type Curated =
  | { rowType: 'list'; wrappedList: { list: List; category?: string; meta?: { description?: string } } }
  | { rowType: 'stacked_list'; wrappedStackedLists: CuratedStack }
  | { rowType: 'item'; wrappedItems: { item: Item; meta?: { description?: string } }[] };

export type Found = Item | (Curated & { _id?: string });

export interface FindOptions {
  /** "userRecs", "trending-new" or "korvanta-v2". */
  filter?: string;
  searchText?: string;
  userId?: string;
  subcategories?: string[];
  ageRatings?: string[];
  streamingServices?: string[];
  categoryToggles?: string[];
  inTheaters?: boolean;
}

/** Filters for a search with a prompt, such as "something like Dune but funnier". */
export interface WishFilters {
  categories?: string[];
  genres?: string[];
  streamingServices?: string[];
  inTheaters?: boolean;
}

export interface Finds {
  /** Items, or users if the category is "People". */
  items: (Found | User)[];
  lists: List[];
  asks: Ask[];
  hashtags: Hashtag[];
  /** Discussions without a title, for searches by hashtag. */
  discussions?: Discussion[];
}

export type FindEndpoints = EndpointsOf<
  typeof findRoutes,
  {
    'POST activeFindPath': { body: { options: FindOptions }; response: Finds };
    'GET activeLandingPath': { query: 'genre'; response: { page: { items: Item[] } } };
    'POST activeLandingByTagsPath': { body: { tags: string[] }; response: { slots: CuratedStack[] } };
    'GET getAutocompleteSuggestions': { response: { results: AutocompleteResult[] } };
    'POST recommenderPath': { body: { geoLocation: object }; response: { results: Item[] } };
    'GET activeSearch': { query: 'q'; response: { results: Item[] } };
    'POST intentfulSearchPath': {
      body: { filters: WishFilters; prompt?: string; useTitleSearch?: boolean };
      response: { items: Item[] };
    };
    'GET searchSuggestionsPath': { query: 'q' | 'cat'; response: { result: string[] } };
    'GET searchItemsPath': { response: { items: Item[] } };
    'GET onboardingSuggestedUsers': { response: { users: SuggestedUser[] } };
    'GET peopleSuggestionsPath': { response: { people: SuggestedUser[] } };
    'GET moviesSuggestionsPath': { response: { movies: Item[] } };
    'GET showsSuggestionsPath': { response: { shows: Item[] } };
    'GET booksSuggestionsPath': { response: { books: Item[] } };
    /** Some servers return the podcasts as `books`. */
    'GET podcastsSuggestionsPath': {
      response: { podcasts: Item[]; books?: undefined } | { podcasts?: undefined; books: Item[] };
    };
    'POST restaurantsSuggestionsPath': { body: { position: Position }; response: { restaurants: Item[] } };
    'POST placesSuggestionsPath': { body: { position: Position }; response: { places: Item[] } };
  }
>;
