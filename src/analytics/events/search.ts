import { event, inSequence, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { category, categoryData, club, fields, origin } from '../parts';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

type Categories = string | readonly string[] | null;

interface Search {
  categoryData?: Categories;
  query?: string;
  /** Titles of the active filters, in this field and the next three. */
  subcategories?: readonly string[];
  streamingServices?: readonly string[];
  ageRatings?: readonly string[];
  toggles?: readonly string[];
  /** Whether the user picked a suggested query. */
  korvantaSuggested?: unknown;
  isAutocomplete?: boolean;
}

interface Found {
  items?: readonly unknown[] | null;
  lists?: readonly unknown[] | null;
  asks?: readonly unknown[] | null;
  hashtags?: readonly unknown[] | null;
}

/** Unlike other events, "Search Executed" combines movies and shows into one category. */
const searched = ({ categoryData }: Search) => ({
  Category:
    Array.isArray(categoryData) && ['Movies', 'Shows'].every((name) => categoryData.includes(name))
      ? 'TV & Movies'
      : categoryValue(categoryData),
});
const query = fields({ Query: 'query' });

function found({ items, lists, asks, hashtags }: Found) {
  const counts = [items, lists, asks, hashtags].map((list) => list?.length ?? 0);
  return {
    'Had Results': counts.some(Boolean),
    'Number of Items': counts[0],
    'Number of Lists': counts[1],
    'Number of Asks': counts[2],
    'Number of Hashtags': counts[3],
  };
}

const filters = (about: Search) => {
  const { subcategories, streamingServices, ageRatings, toggles, korvantaSuggested, isAutocomplete = false } = about;
  return {
    Genres: subcategories,
    'Streaming Service': streamingServices,
    'Age Rating': ageRatings,
    Type: toggles,
    'Set Smart Filter': [subcategories, streamingServices, ageRatings, toggles].some((list) => !!list?.length),
    'Suggested by Korvanta': korvantaSuggested,
    Autocompleted: isAutocomplete,
  };
};

type Chosen = Record<string, unknown> | null;

export const searchEvents = members({
  executedSearch: inSequence(event('Search Executed', origin, searched, query, filters, club), (about: Search) =>
    facebookEvents._fbTrackSearch(about.query, categoryValue(about.categoryData)),
  ),
  resolvedSearch: event('Search Resolved', origin, categoryData, query, found, filters, club),
  loadedExploreTab: event('Explore Session Loaded', categoryData),

  interactedWithCategoryFilter: event(
    'Interacted With Category Filter',
    origin,
    categoryData,
    ({ isSwipe = false }: { isSwipe?: boolean }) => ({ 'From Swipe': isSwipe }),
  ),
  interactedWithSecondaryCategoryFilter: event(
    'Interacted With Secondary Category Filter',
    origin,
    categoryData,
    ({ secondaryCategory }: { secondaryCategory?: Categories }) => ({ Title: categoryValue(secondaryCategory) }),
    fields({ Active: 'active', 'View Type': 'viewType' }),
  ),
  interactedWithSubcategoryFilter: (about: {
    subcategoryTitle?: string;
    category?: string;
    [field: string]: unknown;
  }) => marketingEvents._lpTrackInteractedWithSubcategoryFilter(about.subcategoryTitle, about.category),
  tappedSmartFilter: event(
    'Tapped Smart Filter',
    origin,
    fields({ Category: 'tabTitle' }),
    (about: {
      searchValue?: string;
      subcategories?: Chosen;
      streamingServices?: Chosen;
      ageRatings?: Chosen;
      toggles?: Chosen;
    }) => ({
      Query: about.searchValue || 'None',
      Genres: Object.keys(about.subcategories ?? {}),
      'Streaming Service': Object.keys(about.streamingServices ?? {}),
      'Age Rating': Object.keys(about.ageRatings ?? {}),
      Type: Object.keys(about.toggles ?? {}),
    }),
  ),
  tappedFilter: event('Tapped Filter', origin, category, fields({ Filter: 'filterTitle' })),
  clearedSearchFilters: event('Removed Filters', origin, categoryData),

  selectedStreamingService: inSequence(
    event('Streaming service selected', fields({ service: 'serviceName' }), origin),
    ({ serviceName }: { serviceName?: string }) => marketingEvents._lpTrackSelectedStreamingService(serviceName),
  ),
  tappedOnFilterByStreamingInstead: event('Tapped On Filter By Streaming Services Instead', origin, categoryData),
});
