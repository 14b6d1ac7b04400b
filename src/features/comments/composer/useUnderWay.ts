import { useSyncExternalStore } from 'react';
import { session } from '@/session/session';

const underWay = new Set<string>();
const watchers = new Set<() => void>();

const keyOf = (what: string) => `${session.epoch} ${what}`;

export const isUnderWay = (what: string) => underWay.has(keyOf(what));

function watch(hear: () => void) {
  watchers.add(hear);
  return () => void watchers.delete(hear);
}

/** Whether something is on its way to the service, also when its field has closed and opened anew meanwhile. */
export function useUnderWay(what: string) {
  const key = keyOf(what);
  const isSending = useSyncExternalStore(watch, () => underWay.has(key));
  const setUnderWay = (next: boolean) => {
    if (next) underWay.add(key);
    else underWay.delete(key);
    watchers.forEach((hear) => hear());
  };
  return [isSending, setUnderWay] as const;
}
