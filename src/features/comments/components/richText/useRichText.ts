import { useState } from 'react';
import { MentionHelper } from '@/core/MentionHelper';
import type { User } from '@/core/types';
import { useBack } from '@/nav/useBack';
import type { Result, Toggle } from './RichTextInput';

const CLOSED: Toggle = { show: false };

/** Keeps whom the user has picked for as long as the text. */
interface Picked {
  people: User[];
  addPerson(person: User): void;
}

/**
 * Joins a text box to its suggestions: hand `input` to the one and `results` to the other.
 * `known` are people whom the text may name without the user having picked them; a text with a draft hands that in, too.
 */
export function useRichText(known: User[] = [], draft?: Picked) {
  const [toggle, setToggle] = useState(CLOSED);
  const [selectedResult, select] = useState<Result | null>(null);
  const [people] = useState<User[]>([]);

  // Back and Escape close the suggestions before the page.
  const { show } = toggle;
  useBack(() => setToggle(CLOSED), show);

  return {
    input: {
      toggleTextResultsCallback: setToggle,
      selectedResult,
      selectedResultCallback() {
        select(null);
        setToggle(CLOSED);
      },
    },
    results: {
      show,
      type: toggle.type,
      value: toggle.valueForSearching,
      onSelectResult(result: Result) {
        if ('handle' in result) {
          people.push(result);
          draft?.addPerson(result);
        }
        select(result);
      },
    },
    /** The ids of the people whom a text names; an edited one had those of `before`. */
    mentionsIn: (text: string, before?: string[]) =>
      MentionHelper.getMentions({ mentions: [...people, ...(draft?.people ?? []), ...known], text, before }),
  };
}
