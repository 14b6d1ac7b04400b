/** Catalogues of films, shows, books, podcasts and places. */
export const catalogueRoutes = {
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
  podcastSearchPath: '/api/podcasts/search',
  podcastByIdV2Path: '/api/podcasts/v2/:podcastId',
} as const;
