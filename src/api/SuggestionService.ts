import type { Done, Item, User } from '@/core/types';
import { field } from './answers';
import { PlacesService } from './catalogue/PlacesService';
import { CoreService } from './CoreService';
import { route } from './route';

type Items = Done<Item[]>;

/** What the server suggests in each category. */
class Suggestions extends CoreService {
  getPeople = (done: Done<User[]>) => this.get(route('peopleSuggestionsPath'), field('people', done));
  getMovies = (done: Items) => this.get(route('moviesSuggestionsPath'), field('movies', done));
  getShows = (done: Items) => this.get(route('showsSuggestionsPath'), field('shows', done));
  getBooks = (done: Items) => this.get(route('booksSuggestionsPath'), field('books', done));

  /** Some replies carry this list under the name of the one of books. */
  getPodcasts = (done: Items) =>
    this.get<{ podcasts: Item[]; books: Item[] }>(route('podcastsSuggestionsPath'), ({ error, podcasts, books }) =>
      done(error, podcasts ?? books),
    );

  getRestaurants = (position: object, done: Items) => this.nearby('restaurants', position, done);
  getPlaces = (position: object, done: Items) => this.nearby('places', position, done);

  /** Without suggestions, what is popular around the position. */
  private nearby(kind: 'restaurants' | 'places', position: object, done: Items) {
    const url = route(kind === 'places' ? 'placesSuggestionsPath' : 'restaurantsSuggestionsPath');
    this.post<Record<typeof kind, Item[]>>(url, { position }, ({ error, [kind]: found }) => {
      if (found?.length) done(error, found);
      else PlacesService.searchByRank('', kind, position, 'prominence', done);
    });
  }
}

export const SuggestionService = new Suggestions();
