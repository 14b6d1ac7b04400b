import { TextHelper } from '@/core/TextHelper';
import { checks } from '@/session/checks';

/** Returns the display name of a category, also for "books" in a link. */
export const categoryLabel = (category = 'Screenplay') => checks.getProperCategory(TextHelper.autoCapitalize(category));
