import type { Done, Item, User } from '@/core/types';
import { field } from './callbacks';
import { PlacesService } from './catalogue/PlacesService';
import { request } from './CoreService';
import { route } from './route';

type Items = Done<Item[]>;

/** Falls back to popular places nearby. */
function nearby(kind: 'restaurants' | 'places', position: object, done: Items) {
  const url = route(kind === 'places' ? 'placesSuggestionsPath' : 'restaurantsSuggestionsPath');
  request.post<Record<typeof kind, Item[]>>(url, { position }, ({ error, [kind]: found }) => {
    if (found?.length) done(error, found);
    else PlacesService.searchByRank('', kind, position, 'prominence', done);
  });
}

export const SuggestionService = {
  getPeople: (done: Done<User[]>) => request.get(route('peopleSuggestionsPath'), field('people', done)),
  getMovies: (done: Items) => request.get(route('moviesSuggestionsPath'), field('movies', done)),
  getShows: (done: Items) => request.get(route('showsSuggestionsPath'), field('shows', done)),
  getBooks: (done: Items) => request.get(route('booksSuggestionsPath'), field('books', done)),

  /** Some responses contain the podcasts as `books`. */
  getPodcasts: (done: Items) =>
    request.get<{ podcasts: Item[]; books: Item[] }>(route('podcastsSuggestionsPath'), ({ error, podcasts, books }) =>
      done(error, podcasts ?? books),
    ),

  getRestaurants: (position: object, done: Items) => nearby('restaurants', position, done),
  getPlaces: (position: object, done: Items) => nearby('places', position, done),
};
