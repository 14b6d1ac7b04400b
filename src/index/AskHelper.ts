import { askSharing } from '@/features/sharing/askSharing';
import { getNumSuggestionText } from '@/features/asks/getNumSuggestionText';
import { share } from '@/features/sharing/texts/asks';
import { suggestions } from '@/core/asks/suggestions';

/** Everything that can be told from an ask's record. */
export const AskHelper = { ...suggestions, ...share, ...askSharing, getNumSuggestionText };
