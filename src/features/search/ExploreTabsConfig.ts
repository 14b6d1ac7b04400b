import { SearchSubcategories, type GenreFilter } from '@/core/genres/SearchSubcategories';
import type { Provider } from '@/core/Provider';
import { StreamingServiceHelper } from '@/features/tv/StreamingServiceHelper';
import type { CategoryTab } from './components/header/tabs';

export interface SearchTab extends CategoryTab {
  showFilters: boolean;
  subcategories: readonly GenreFilter[];
  streamingServices?: readonly Provider[];
  toggles?: readonly { key: string; title: string; isCategory: boolean }[];
  /** Name of the tab in links. */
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

export const ExploreTabsConfig: readonly SearchTab[] = [
  {
    ...filtered('TV & Movies', 'Screenplay', 'tvandmovies'),
    // A getter, because the services are loaded after this module.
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

/** Tabs for the item picker: those with items, not people or tags. */
export const ItemSelectionConfig = ExploreTabsConfig.filter(({ showFilters }) => showFilters);
