import type { FullItem } from '@/core/FullItem';
import type { Item } from '@/core/types';
import type { EndpointsOf } from '../endpoints';

export const catalogRoutes = {
  moviesSearchPath: '/api/movies/search',
  moviesInTheatersPath: '/api/movies/in/theaters',
  moviesWhereToWatchPath: '/api/movies/watch/:movieId',
  moviesByIdV2Path: '/api/movies/v2/:movieId',
  similarMoviesV2Path: '/api/movies/v2/similar/:movieId',
  showsSearchPath: '/api/shows/search',
  showsByIdPath: '/api/shows/:showId',
  similarShowsPath: '/api/shows/similar/:showId',
  showsWhereToWatchPath: '/api/shows/watch/:showId',
  booksSearchPath: '/api/books/search',
  booksByIdV2Path: '/api/books/v2/:bookId',
  placesNearbyPath: '/api/places/nearby',
  placesByIdPath: '/api/places/:placeId',
  placeAutoCompletePath: '/api/places/autocomplete/:input',
  openPlacesPath: '/api/places/open',
  reverseGeocodePath: '/api/places/reverse/geocode',
  podcastSearchPath: '/api/podcasts/search',
  podcastByIdV2Path: '/api/podcasts/v2/:podcastId',
} as const;

/** A way to watch a title: stream, rent or buy it from a provider. */
export interface Offer {
  provider_name: string;
  /** For example, "Google Play rental". */
  provider_format_name?: string;
  provider_format_logos?: { dark?: string };
  watch_now_url?: string;
  /** Links per video quality. */
  formats?: { links?: { type?: string; url?: string }[] }[];
}

export interface WhereToWatch {
  availabilities: Offer[];
}

/** The user's location. Browsers nest the coordinates. */
export interface Position {
  latitude?: number;
  longitude?: number;
  coords?: { latitude: number; longitude: number };
}

interface TitleSearch {
  query: 'q';
  response: { results: Item[] };
}
interface TitleRecord {
  query: 'fields';
  response: { result: FullItem };
}
interface TitleList {
  response: { results: Item[] };
}

export type CatalogEndpoints = EndpointsOf<
  typeof catalogRoutes,
  {
    'GET moviesSearchPath': TitleSearch;
    'GET showsSearchPath': TitleSearch;
    'GET booksSearchPath': TitleSearch;
    'GET podcastSearchPath': TitleSearch;
    'GET moviesByIdV2Path': TitleRecord;
    'GET showsByIdPath': TitleRecord;
    'GET booksByIdV2Path': TitleRecord;
    'GET podcastByIdV2Path': TitleRecord;
    'GET moviesInTheatersPath': TitleList;
    'GET similarMoviesV2Path': TitleList;
    'GET similarShowsPath': TitleList;
    'GET moviesWhereToWatchPath': { response: { result: WhereToWatch } };
    'GET showsWhereToWatchPath': { response: { result: WhereToWatch } };
    'POST placesNearbyPath': {
      query: 'name' | 'type' | 'rankby';
      body: { position: Position };
      response: { results: Item[] };
    };
    /** Returns an array with only this place. */
    'GET placesByIdPath': { query: 'fields'; response: { result: Item[] } };
    'GET placeAutoCompletePath': { response: { result: Item[] } };
    /** Returns the ids of the places that are open now. */
    'POST openPlacesPath': { body: { thirdPartyIds: (string | number)[] }; response: { result: string[] } };
    'POST reverseGeocodePath': { body: { geoLocation: Item['geoLocation'] }; response: { result: string } };
  }
>;
