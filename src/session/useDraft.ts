import { useEffect, useState } from 'react';
import type { Item, User } from '@/core/types';
import { drafts, withPerson, type Draft } from './drafts';

/** A text while it is written. What was begun for the same thing is there again, until `drop` says that it has arrived. */
export function useDraft(key: string, start = '', photo?: string) {
  const [draft, show] = useState((): Draft => drafts.of(key) ?? { text: start, image: photo });
  useEffect(() => drafts.watch(key, (now) => now && show(now)), [key]);
  // A photo may come when the text has changed, or the page has closed.
  const keep = (change: Partial<Draft>) => {
    const next = { ...(drafts.of(key) ?? draft), ...change };
    if (next.text === start && (next.image ?? '') === (photo ?? '') && !next.item) drafts.drop(key);
    else drafts.keep(key, next);
    show(next);
  };
  return {
    text: draft.text,
    setText: (text: string) => keep({ text }),
    image: draft.image,
    setImage: (image: string | null) => keep({ image }),
    item: draft.item,
    setItem: (item?: Item) => keep({ item }),
    /** Whom the text names: who comes back to it later need not pick them again. */
    people: draft.people ?? [],
    addPerson: (person: User) => keep({ people: withPerson(drafts.of(key) ?? draft, person) }),
    drop: () => drafts.drop(key),
  };
}
