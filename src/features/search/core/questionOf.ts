import type { FindOptions } from '@/api/routes/find';
import { chosenCategories, isInTheaters, type Filters } from './filters';

/** What a user looks for. */
export interface Wish {
  category: string;
  text: string;
  filters: Filters;
}

/** How the searching screens differ. */
export interface SearchRules {
  /** What the service gives to whoever neither types nor filters. */
  browse: 'trending-new' | 'userRecs';
  /** Streaming services are asked for under their other names too. */
  withAliases?: boolean;
  /** What is browsed is filtered here as well, like what a text has found. */
  narrowsBrowsing?: boolean;
}

/** What the service is asked: where to look, and for what. */
export interface Question {
  category: string;
  options: FindOptions;
}

/** Genres never go along with a text: what it finds is filtered here. */
export function questionOf({ category, text, filters }: Wish, { browse, withAliases }: SearchRules): Question {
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
