import type { FindOptions } from '@/api/routes/find';
import { chosenCategories, isInTheaters, type Filters } from './filters';

export interface SearchQuery {
  category: string;
  text: string;
  filters: Filters;
}

export interface SearchRules {
  /** The filter to send for an empty search. "userRecs" requests the user's own items. */
  browse: 'trending-new' | 'userRecs';
  /** Also sends the aliases of the selected streaming services. */
  withAliases?: boolean;
  /**
   * Whether an empty search returns all of the user's own items in the category, so that filters can be applied
   * locally.
   */
  narrowsBrowsing?(category: string): boolean;
}

export interface FindRequest {
  category: string;
  options: FindOptions;
}

/** Returns an empty string if the text is only whitespace, because phone keyboards often add a space. */
export const nonBlank = (text: string) => (text.trim() ? text : '');

/**
 * Builds the request for a search. If the user has typed something, the request leaves out the genres, because the
 * results of a text search are filtered by genre on the device.
 */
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
