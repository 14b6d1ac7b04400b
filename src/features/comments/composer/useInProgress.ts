import { useSyncExternalStore } from 'react';
import { session } from '@/session/session';

const inProgress = new Set<string>();
const watchers = new Set<() => void>();

const keyOf = (what: string) => `${session.epoch} ${what}`;

export const isInProgress = (what: string) => inProgress.has(keyOf(what));

function watch(listener: () => void) {
  watchers.add(listener);
  return () => void watchers.delete(listener);
}

/**
 * Returns whether the request named `what` is in progress, and a function that changes this. Unlike with `useState`,
 * all components share the value, so it's still correct after the user closes and reopens a comment field.
 */
export function useInProgress(what: string) {
  const key = keyOf(what);
  const isSending = useSyncExternalStore(watch, () => inProgress.has(key));
  const setInProgress = (next: boolean) => {
    if (next) inProgress.add(key);
    else inProgress.delete(key);
    watchers.forEach((notify) => notify());
  };
  return [isSending, setInProgress] as const;
}
