import { useContext, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { Comment } from '@/core/types';
import { RevealContext } from '@/ui/kit/reveal';

/** Gives the keyboard time to close and the comment's page time to scroll on its own. */
const DELAY_MS = 500;
/**
 * Only comments sent within this time scroll into view. Otherwise, another page with the same comment would scroll,
 * too, when the user opens it later.
 */
const NEW_MS = 2000;

let sent = { id: '', at: 0 };

export const noteSent = (comment?: Comment | null) => void (sent = { id: comment?._id ?? '', at: Date.now() });

/** Returns a ref for a comment's view. A comment that the user has just sent is scrolled into view. */
export function useSentInView({ _id }: Comment) {
  const view = useRef<View>(null);
  const reveal = useContext(RevealContext);
  useEffect(() => {
    const timer = setTimeout(() => {
      if (sent.id === _id && Date.now() - sent.at < NEW_MS) reveal(view.current);
    }, DELAY_MS);
    return () => clearTimeout(timer);
  }, [_id, reveal]);
  return view;
}
