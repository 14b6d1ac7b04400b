import { idOf } from '@/core/refs';
import type { Club } from '@/core/types';

/** Key of the draft for a category and group. */
export const askDraft = (categories: readonly string[], club?: string | Pick<Club, '_id'> | null) =>
  `ask ${categories.join()} ${idOf(club) ?? ''}`;
