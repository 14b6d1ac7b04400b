import { useEffect, useRef, useState } from 'react';
import type { Item, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { drafts, hasPicked, withPerson, type Draft } from './drafts';

/** State for a text field that keeps its content when the page closes. Call `discard` once the text has been sent. */
export function useDraft(key: string, start = '', photo?: string) {
  const [draft, show] = useState((): Draft => drafts.get(key) ?? { text: start, image: photo });
  const latest = useRef(draft);
  useEffect(() => drafts.watch(key, (now) => now && show((latest.current = now))), [key]);
  // Read the latest draft: an upload may finish after the text has changed or the page has closed.
  const keep = (change: Partial<Draft>) => {
    const next = { ...(drafts.get(key) ?? latest.current), ...change };
    latest.current = next;
    if (next.text === start && (next.image ?? '') === (photo ?? '') && !hasPicked(next)) drafts.discard(key);
    else drafts.save(key, next);
    show(next);
  };
  return {
    text: draft.text,
    setText: (text: string) => keep({ text }),
    image: draft.image,
    setImage: (image: string | null) => keep({ image }),
    item: draft.item,
    setItem: (item?: Item) => keep({ item }),
    date: draft.date,
    speakers: draft.speakers,
    items: draft.items,
    setEvent: (event: Pick<Draft, 'date' | 'speakers' | 'items'>) => keep(event),
    /** Users mentioned in the text, kept with the draft so that the user doesn't have to pick them again. */
    people: draft.people ?? [],
    addPerson: (person: User) => keep({ people: withPerson(drafts.get(key) ?? latest.current, person) }),
    withoutVesk: draft.withoutVesk,
    setWithoutVesk: (withoutVesk: boolean) => keep({ withoutVesk }),
    /** Discards the draft. Pass the sent text to keep a draft that the user has edited since. */
    discard: (sent = drafts.get(key)?.text) => void (drafts.get(key)?.text === sent && drafts.discard(key)),
  };
}

/**
 * Discards the draft of an edit when its page closes, so that a canceled edit isn't in the form the next time. Keeps it
 * if the user has tried to save it: if that fails, they may try again later.
 */
export function useCanceledEdit(isEdit: boolean, isSending: boolean, discard: () => void) {
  const wasSent = useRef(false);
  useEffect(() => {
    if (isSending) wasSent.current = true;
  }, [isSending]);
  const cancel = useStable(() => isEdit && !wasSent.current && discard());
  useEffect(() => () => void cancel(), [cancel]);
}
