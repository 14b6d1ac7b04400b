import { useState } from 'react';
import { MentionHelper } from '@/core/MentionHelper';
import type { User } from '@/core/types';
import type { Result, Toggle } from './RichTextInput';

/**
 * Joins a text box to its suggestions: hand `input` to the one and `results` to the other.
 * `known` are people whom the text may name without the user having picked them.
 */
export function useRichText(known: User[] = []) {
  const [toggle, setToggle] = useState<Toggle>({ show: false });
  const [selectedResult, select] = useState<Result | null>(null);
  const [people] = useState<User[]>([]);

  return {
    input: {
      toggleTextResultsCallback: setToggle,
      selectedResult,
      selectedResultCallback() {
        select(null);
        setToggle({ show: false });
      },
    },
    results: {
      show: toggle.show,
      type: toggle.type,
      value: toggle.valueForSearching,
      onSelectResult(result: Result) {
        if ('handle' in result) people.push(result);
        select(result);
      },
    },
    /** The ids of the people whom a text names. */
    mentionsIn: (text: string) => MentionHelper.getMentions({ mentions: [...people, ...known], text }),
  };
}
