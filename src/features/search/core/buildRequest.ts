import type { FindOptions } from '@/api/routes/find';
import { chosenCategories, isInTheaters, type Filters } from './filters';

/** What the user searches for. */
export interface SearchQuery {
  category: string;
  text: string;
  filters: Filters;
}

/** Differences between the search screens. */
export interface SearchRules {
  /** The server's filter for an empty search. */
  browse: 'trending-new' | 'userRecs';
  /** Also requests streaming services by their aliases. */
  withAliases?: boolean;
  /** Applies filters locally even without search text. */
  narrowsBrowsing?: boolean;
}

/** Category and options of a request. */
export interface FindRequest {
  category: string;
  options: FindOptions;
}

/** Returns an empty string if the text is only whitespace, which phone keyboards easily add. */
export const nonBlank = (text: string) => (text.trim() ? text : '');

/** Builds the request. Genres are never sent along with text; those results are filtered locally. */
export function buildRequest(
  { category, text, filters }: SearchQuery,
  { browse, withAliases }: SearchRules,
): FindRequest {
  const { genres, services, ratings } = filters;
  const isScreenplay = category === 'Screenplay';
  const categories = chosenCategories(filters);
  const asked: FindOptions = {
    ...(text.trim() && { searchText: text }),
    ...(!text.trim() && genres.length && { subcategories: genres.flatMap(({ subcategoryKeys }) => subcategoryKeys) }),
    ...(isScreenplay &&
      services.length &&
      !isInTheaters(filters) && {
        streamingServices: services.flatMap(({ watchAvailabilityKey, aliases = [] }) =>
          withAliases ? [watchAvailabilityKey, ...aliases] : [watchAvailabilityKey],
        ),
      }),
    ...(isScreenplay && ratings.length && { ageRatings: ratings.flatMap((group) => group.ratings) }),
    ...(isInTheaters(filters) && { inTheaters: true }),
    ...(categories.length && { categoryToggles: categories }),
  };
  return {
    category: categories.at(-1) ?? category,
    options: { filter: Object.keys(asked).length ? 'korvanta-v2' : browse, ...asked },
  };
}
