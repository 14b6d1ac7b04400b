/*
 * Reports the choice of a category and its genres, the picks still required, and the unlocking of
 * a category. `track` gets all three; marketing gets the choice and the unlocking. Chosen genres
 * are also written to a list in the user's profile through `addToPeopleList`.
 */
import { addToPeopleList, track } from '@/core/analytics';
import { marketing } from '@/platform/analytics';
import { categoryValue } from '../groups/categoryValue';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { neverThrowing } from '../neverThrowing';

interface Unlock {
  category: string;
  origin: TrackingOrigin;
}

/** Films and shows are one category in the user's profile. */
const SCREENPLAY = ['TV & Movies', 'TV Shows', 'Shows', 'Movies'];

/** Choosing genres and titles, until a category is unlocked. */
export const unlocking = neverThrowing({
  onboardingCategorySelected({ category, genres, origin }: Unlock & { genres?: string[] }) {
    const chosen = { category: categoryValue(category), numGenresSelected: genres?.length };
    track('Category Selected', { ...originProps(origin), ...chosen });
    marketing.event('Category selected', { Category: categoryValue(category) });
    // With no genres the choice itself is still reported, but the profile list and the second
    // marketing event are skipped.
    if (!genres?.length) return;
    // "Movies" and "TV Shows" both write to `genresScreenplay`, whereas "Books" writes to
    // `genresBooks`. The comparison is exact, so another spelling would get a list of its own.
    const key = SCREENPLAY.includes(category) ? 'Screenplay' : category;
    addToPeopleList(`genres${key}`, genres);
    marketing.event('Selected genres', { Category: key, 'Num Genres Selected': genres.length });
  },

  onboardingCategoryPickItemsRequired: ({ category, picksRequired }: { category: string; picksRequired: number }) =>
    track('Onboarding Recs Required', { Category: category, picksRequired }),

  categoryUnlocked({ category, origin }: Unlock) {
    track('Category Unlocked', { ...originProps(origin), Category: categoryValue(category), Onboarding: false });
    marketing.event('Category unlocked', { Category: categoryValue(category) });
  },
});
