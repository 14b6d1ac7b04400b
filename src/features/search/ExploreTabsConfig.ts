import { SearchSubcategories, type GenreFilter } from '@/core/genres/SearchSubcategories';
import type { Provider } from '@/core/Provider';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import type { CategoryTab } from './components/header/tabs';

/** A tab of the search, and by what its titles can be filtered. */
export interface SearchTab extends CategoryTab {
  showFilters: boolean;
  subcategories: readonly GenreFilter[];
  streamingServices?: readonly Provider[];
  toggles?: readonly { key: string; title: string; isCategory: boolean }[];
  /** Its name in links. */
  urlPath: string;
}

const filtered = (title: string, category: string, urlPath: string): SearchTab => ({
  title,
  categories: [category],
  showFilters: true,
  subcategories: SearchSubcategories[category] ?? [],
  urlPath,
});

const plain = (title: string, category: string, urlPath: string): SearchTab => ({
  title,
  categories: [category],
  showFilters: false,
  subcategories: [],
  urlPath,
});

/** The tabs of the search, in their order on screen. */
export const ExploreTabsConfig: readonly SearchTab[] = [
  {
    ...filtered('TV & Movies', 'Screenplay', 'tvandmovies'),
    // Known only once the app has started.
    get streamingServices() {
      return StreamingServiceHelper.getServices();
    },
    toggles: [
      { key: 'Shows', title: 'TV', isCategory: true },
      { key: 'Movies', title: 'Movies', isCategory: true },
      { key: 'inTheaters', title: 'In Theaters', isCategory: false },
    ],
  },
  filtered('Books', 'Books', 'books'),
  filtered('Podcasts', 'Podcasts', 'podcasts'),
  plain('Tags', 'Hashtags', 'tags'),
  plain('People', 'People', 'people'),
];

/** The tabs that hold titles, from which items are picked. */
export const ItemSelectionConfig = ExploreTabsConfig.filter(({ showFilters }) => showFilters);
