import { BookieService } from '@/api/catalog/BookieService';
import { MoviesService } from '@/api/catalog/MoviesService';
import { ShowsService } from '@/api/catalog/ShowsService';
import type { Done, Item } from '@/core/types';
import { dialogs } from '@/platform/dialogs';

interface Search {
  searchCategory: string;
  searchText?: string | null;
  searchPosition?: object;
}

const searches: Readonly<Record<string, (text: string, done: Done<Item[]>) => void>> = {
  Movies: (text, done) => MoviesService.searchFor(text, done),
  Shows: (text, done) => ShowsService.searchFor(text, done),
  Books: (text, done) => BookieService.search(text, done),
};

export const SearchHelper = {
  /**
   * Calls back with the items found. `data` is missing after an error, and the whole `result` is missing if the
   * category isn't supported.
   */
  searchItem({ searchCategory, searchText }: Search, callback: (result?: { data?: Item[] | null }) => void) {
    if (!searchText) return callback({ data: [] });
    const search = searches[searchCategory];
    if (search) return search(searchText, (_error, data) => callback({ data }));
    dialogs.alert(`Oops! ${searchCategory} Service Not Yet Available`);
    callback();
  },
};
