import { Constants } from '@/core/Constants';
import { recordOf } from '@/core/refs';
import type { Ask, Club } from '@/core/types';
import { clipText } from '@/ui/kit/text/clipText';

export const VIEW = 'View';

/** Returns the group, or undefined if only its id is known. */
export const clubOf = (club?: string | Club | null) => recordOf(club);

/** Returns " in <club>". The inbox row replaces "<club>" with a link to its `club`, so set that field as well. */
export const inClub = (club?: Club | null) => (club?.name ? ' in <club>' : '');

/** Returns " in " followed by the group's name, as plain text. */
export const inClubName = (club?: Club | null) => (club?.name ? ` in ${club.name}` : '');

const MAX_QUOTE_LENGTH = 140;

/** Returns the title or text in quotes, truncated and with a leading space, or an empty string if there is none. */
export const quoted = (title?: string | null) => (title ? ` '${clipText(title, MAX_QUOTE_LENGTH, 3)}'` : '');

/** Returns "ask", or "conversation" for asks in private groups. */
export const nounOf = (ask?: Pick<Ask, 'club'> | null) => (clubOf(ask?.club)?.isPrivate ? 'conversation' : 'ask');

export const singularOf = (category = '') => Constants.TRUE_SINGULAR_CATEGORY[category] ?? category.replace(/s$/, '');

/** Returns the text of an ask without the `**` that mark bold text. */
export const askTextOf = ({ askText = '' }: Ask) => askText.replaceAll('**', '');

/** Returns the record. Throws if it is missing, so that the message is skipped. */
export function required<T>(record?: T | null): T {
  if (!record) throw new Error('The record that this message is about is missing.');
  return record;
}
