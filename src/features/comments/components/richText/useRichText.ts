import { useState } from 'react';
import { MentionService } from '@/api/MentionService';
import { Constants } from '@/core/Constants';
import { MentionHelper, withoutFullStop } from '@/core/MentionHelper';
import type { User } from '@/core/types';
import { useBack } from '@/nav/useBack';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import type { Result, Toggle } from './RichTextInput';

const CLOSED: Toggle = { show: false };

/** The part of a draft that stores the picked users. */
interface Picked {
  people: User[];
  addPerson(person: User): void;
}

/**
 * Connects a text field to its suggestions: spread `input` into `RichTextInput` and `results` into `RichTextResults`.
 * `known` are users who may be mentioned without being picked from the suggestions.
 */
export function useRichText(known: User[] = [], draft?: Picked) {
  const [toggle, setToggle] = useState(CLOSED);
  const [selectedResult, select] = useState<Result | null>(null);
  const [people] = useState<User[]>([]);
  /** Text typed after an "@" that matches no user, such as a username on another platform. */
  const [unknownName, setUnknownName] = useState('');
  /** The last handle that the user has typed in full. */
  const [fullHandle, setFullHandle] = useState('');
  /** Remembers users whose handle was typed in full instead of being picked. */
  const rememberNamed = (found: User[], typed: string) => {
    const ids = MentionHelper.getMentions({ mentions: found, text: `@${typed}` });
    people.push(...found.filter(({ _id }) => ids.includes(_id)));
    if (ids.length) setFullHandle(typed);
  };

  // Back and Escape close the suggestions first, then the page.
  const { show, type, valueForSearching: value = '' } = toggle;
  const isSettled = !!value && (value === fullHandle || (!!unknownName && value.startsWith(unknownName)));
  useBack(() => setToggle(CLOSED), show);

  return {
    input: {
      toggleTextResultsCallback: setToggle,
      selectedResult,
      /** Looks up the typed handle, because fast typists complete it before suggestions are requested. */
      onMentionTyped(typed: string) {
        const isKnown = MentionHelper.getMentions({ mentions: [...people, ...known], text: `@${typed}` }).length > 0;
        if (!isKnown)
          MentionService.autocomplete(withoutFullStop(typed), (_error, found) => rememberNamed(found ?? [], typed));
      },
      selectedResultCallback() {
        select(null);
        setToggle(CLOSED);
      },
    },
    results: {
      show,
      type,
      value,
      onPeopleFound(found: User[], typed: string) {
        rememberNamed(found, typed);
        setUnknownName((name) => (found.length ? (typed.startsWith(name) ? '' : name) : typed));
      },
      onSelectResult(result: Result) {
        ignoreSecondTap();
        if ('handle' in result) {
          people.push(result);
          draft?.addPerson(result);
        }
        select(result);
      },
    },
    /**
     * Whether the user is picking someone to mention. If so, the form should hide its other fields to make room for the
     * suggestions.
     */
    isNaming: show && type === Constants.TEXT_RESULT_TYPES.MENTIONS && !isSettled,
    /** Returns the ids of the mentioned users. For an edited text, pass the previous ids as `before`. */
    mentionsIn: (text: string, before?: string[]) =>
      MentionHelper.getMentions({ mentions: [...people, ...(draft?.people ?? []), ...known], text, before }),
  };
}
