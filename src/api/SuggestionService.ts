import type { Done, Item, User } from '@/core/types';
import { field } from './answers';
import { PlacesService } from './catalogue/PlacesService';
import { request } from './CoreService';
import { route } from './route';

type Items = Done<Item[]>;

/** Without suggestions, what is popular around the position. */
function nearby(kind: 'restaurants' | 'places', position: object, done: Items) {
  const url = route(kind === 'places' ? 'placesSuggestionsPath' : 'restaurantsSuggestionsPath');
  request.post<Record<typeof kind, Item[]>>(url, { position }, ({ error, [kind]: found }) => {
    if (found?.length) done(error, found);
    else PlacesService.searchByRank('', kind, position, 'prominence', done);
  });
}

/** What the server suggests in each category. */
export const SuggestionService = {
  getPeople: (done: Done<User[]>) => request.get(route('peopleSuggestionsPath'), field('people', done)),
  getMovies: (done: Items) => request.get(route('moviesSuggestionsPath'), field('movies', done)),
  getShows: (done: Items) => request.get(route('showsSuggestionsPath'), field('shows', done)),
  getBooks: (done: Items) => request.get(route('booksSuggestionsPath'), field('books', done)),

  /** Some replies carry this list under the name of the one of books. */
  getPodcasts: (done: Items) =>
    request.get<{ podcasts: Item[]; books: Item[] }>(route('podcastsSuggestionsPath'), ({ error, podcasts, books }) =>
      done(error, podcasts ?? books),
    ),

  getRestaurants: (position: object, done: Items) => nearby('restaurants', position, done),
  getPlaces: (position: object, done: Items) => nearby('places', position, done),
};
