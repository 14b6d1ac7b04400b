import { askSharing } from '@/sharing/askSharing';
import { getNumSuggestionText } from './asks/getNumSuggestionText';
import { share } from './asks/share';
import { suggestions } from './asks/suggestions';

/** Everything that can be told from an ask's record. */
export const AskHelper = { ...suggestions, ...share, ...askSharing, getNumSuggestionText };
