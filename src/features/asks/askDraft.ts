import { idOf } from '@/core/refs';
import type { Club } from '@/core/types';

/** Returns the draft key for a new ask in a category and, if given, a group. */
export const askDraft = (categories: readonly string[], club?: string | Pick<Club, '_id'> | null) =>
  `ask ${categories.join()} ${idOf(club) ?? ''}`;
