import { Constants } from '@/core/Constants';
import { recordOf } from '@/core/refs';
import type { Ask, Club } from '@/core/types';

export const VIEW = 'View';

/** Returns undefined if the record contains only the group's id. */
export const clubOf = (club?: string | Club | null) => recordOf(club);

/** " in GROUP" with a link to the group. Pass the group to the row as `club`. */
export const inClub = (club?: Club | null) => (club?.name ? ' in <club>' : '');

/** " in GROUP" as plain text. */
export const inClubName = (club?: Club | null) => (club?.name ? ` in ${club.name}` : '');

/** " 'TITLE'", or an empty string if there is no title. */
export const quoted = (title?: string | null) => (title ? ` '${title}'` : '');

/** Asks in private groups are called conversations. */
export const nounOf = (ask?: Ask | null) => (clubOf(ask?.club)?.isPrivate ? 'conversation' : 'ask');

/** Singular of a category: "Book". */
export const singularOf = (category = '') => Constants.TRUE_SINGULAR_CATEGORY[category] ?? category.replace(/s$/, '');

/** Returns the question without the markup for bold text. */
export const askTextOf = ({ askText = '' }: Ask) => askText.replaceAll('**', '');

/** Throws if the record is missing, so that the message is skipped. */
export function required<T>(record?: T | null): T {
  if (!record) throw new Error('What this message is about has gone.');
  return record;
}
