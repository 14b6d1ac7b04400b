import { suggestions } from '@/core/asks/suggestions';
import { getNumSuggestionText } from '@/features/asks/getNumSuggestionText';
import { askSharing } from '@/features/sharing/askSharing';
import { share } from '@/features/sharing/texts/asks';

/** Everything that can be told from an ask's record. */
export const AskHelper = { ...suggestions, ...share, ...askSharing, getNumSuggestionText };
