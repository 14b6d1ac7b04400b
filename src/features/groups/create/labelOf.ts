import { TextHelper } from '@/core/TextHelper';
import { checks } from '@/session/checks';

/** "books" of a link as the screens say it. */
export const labelOf = (category = 'Screenplay') => checks.getProperCategory(TextHelper.autoCapitalize(category));
