import { suggestions } from '@/core/asks/suggestions';
import { getNumSuggestionText } from '@/features/asks/getNumSuggestionText';
import { askSharing } from '@/features/sharing/askSharing';
import { share } from '@/features/sharing/texts/asks';

export const AskHelper = { ...suggestions, ...share, ...askSharing, getNumSuggestionText };
