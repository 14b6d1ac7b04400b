import { Constants } from '@/core/Constants';
import { recordOf } from '@/core/refs';
import type { Ask, Club } from '@/core/types';

export const VIEW = 'View';

/** Some records name only the group's id. */
export const clubOf = (club?: string | Club | null) => recordOf(club);

/** " in GROUP", where the name leads to the group: the row hands the group over beside the text. */
export const inClub = (club?: Club | null) => (club?.name ? ' in <club>' : '');

/** The same as plain words. */
export const inClubName = (club?: Club | null) => (club?.name ? ` in ${club.name}` : '');

/** " 'TITLE'"; nothing where there is none. */
export const quoted = (title?: string | null) => (title ? ` '${title}'` : '');

/** In a private group an ask is called a conversation. */
export const nounOf = (ask?: Ask | null) => (clubOf(ask?.club)?.isPrivate ? 'conversation' : 'ask');

/** One thing of a category: "Book". */
export const oneOf = (category = '') => Constants.TRUE_SINGULAR_CATEGORY[category] ?? category.replace(/s$/, '');

/** What is asked, without the marks that make words bold. */
export const askTextOf = ({ askText = '' }: Ask) => askText.replaceAll('**', '');

/** What a row can't do without: a message that lacks it has none. */
export function known<T>(record?: T | null): T {
  if (!record) throw new Error('What this message is about has gone.');
  return record;
}
