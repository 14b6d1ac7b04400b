import { TextHelper } from '@/core/TextHelper';
import { checks } from '@/session/checks';

/** Returns the display name of a category. Links may contain it in lowercase, such as "books". */
export const categoryLabel = (category = 'Screenplay') => checks.getProperCategory(TextHelper.autoCapitalize(category));
