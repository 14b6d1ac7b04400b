/** Search and suggestions. */
export const findRoutes = {
  onboardingSuggestedUsers: '/api/find/onboarding/suggested/users',
  activeFindPath: '/api/find/:category',
  activeLandingPath: '/api/find/landing/:category',
  activeLandingByTagsPath: '/api/find/slots/by/tag/:category',
  getAutocompleteSuggestions: '/api/find/autocomplete/v2/:category/?q=:searchValue',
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
