import { Constants } from '@/core/Constants';
import { isText } from '@/core/isText';
import { recordOf } from '@/core/refs';
import type { Ask } from '@/core/types';
import { ownerIdOf, ownerOf } from '@/records/knownPeople';
import { byVotes, suggestionsOf } from '@/records/suggestions';
import { asks, clubs } from '@/records/tables';
import { checks } from '@/session/checks';
import { session } from '@/session/session';

const TOP_COUNT = 3;

/**
 * Returns the ask data that cards display, with defaults for invalid fields. `suggestions`, `top` and `count` are
 * getters, so that a vote re-renders only the components that read them.
 */
export function shownAsk(copy: Ask) {
  const ask = asks.of(copy);
  const categories = [ask.categories].flat().filter(isText);
  return {
    ask,
    categories,
    category: checks.getProperCategory(categories[0] ?? ''),
    /** Singular name of the category, such as "Book". */
    singular: Constants.SINGULAR_CATEGORY[categories[0] ?? ''] ?? 'recommendation',
    text: isText(ask.askText) ? ask.askText : 'Untitled question',
    owner: ownerOf(ask),
    isOwn: ownerIdOf(ask) === session.userId,
    club: clubs.of(recordOf(ask.club)),
    get suggestions() {
      return suggestionsOf(ask);
    },
    get top() {
      return byVotes(suggestionsOf(ask).filter(({ itemInfo }) => !!itemInfo)).slice(0, TOP_COUNT);
    },
    get count() {
      return Math.max(Number(ask.suggestionsCount) || 0, Array.isArray(ask.suggestions) ? ask.suggestions.length : 0);
    },
  };
}

export type ShownAsk = ReturnType<typeof shownAsk>;
