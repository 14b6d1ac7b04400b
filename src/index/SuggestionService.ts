import { field } from '@/api/callbacks';
import { PlacesService } from '@/api/catalog/PlacesService';
import { request } from '@/api/CoreService';
import { route } from '@/api/route';
import type { Position } from '@/api/routes/catalog';
import type { Done, Item, User } from '@/core/types';

type Items = Done<Item[]>;

/** Calls back with the suggested places or, if there are none, with popular ones nearby. */
function nearby(kind: 'restaurants' | 'places', position: Position, done: Items) {
  const fallBack: Items = (error, found) => {
    if (found?.length) done(error, found);
    else PlacesService.searchByRank('', kind, position, 'prominence', done);
  };
  if (kind === 'places') request.post(route('placesSuggestionsPath'), { position }, field('places', fallBack));
  else request.post(route('restaurantsSuggestionsPath'), { position }, field('restaurants', fallBack));
}

export const SuggestionService = {
  getPeople: (done: Done<User[]>) => request.get(route('peopleSuggestionsPath'), field('people', done)),
  getMovies: (done: Items) => request.get(route('moviesSuggestionsPath'), field('movies', done)),
  getShows: (done: Items) => request.get(route('showsSuggestionsPath'), field('shows', done)),
  getBooks: (done: Items) => request.get(route('booksSuggestionsPath'), field('books', done)),

  /** Some responses contain the podcasts in the `books` field. */
  getPodcasts: (done: Items) =>
    request.get(route('podcastsSuggestionsPath'), ({ error, podcasts, books }) => done(error, podcasts ?? books)),

  getRestaurants: (position: Position, done: Items) => nearby('restaurants', position, done),
  getPlaces: (position: Position, done: Items) => nearby('places', position, done),
};
