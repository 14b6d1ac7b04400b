import { idOf } from '@/core/refs';
import type { Club } from '@/core/types';

/** Under which a question waits while it is written: a text for books is none for podcasts. */
export const askDraft = (categories: readonly string[], club?: string | Pick<Club, '_id'> | null) =>
  `ask ${categories.join()} ${idOf(club) ?? ''}`;
