import { useState } from 'react';
import { drafts } from './drafts';

/** A text while it is written. What was begun for the same thing is there again, until `drop` says that it has arrived. */
export function useDraft(key: string, start = '') {
  const [text, show] = useState(() => drafts.of(key)?.text ?? start);
  const setText = (next: string) => {
    if (next === start) drafts.drop(key);
    else drafts.keep(key, { text: next });
    show(next);
  };
  return { text, setText, drop: () => drafts.drop(key) };
}
