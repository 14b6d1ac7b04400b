import { useState } from 'react';
import type { List } from '@/core/types';
import { isGone } from '@/records/isGone';
import { useHidden } from '../components/useHidden';

/** Filters out lists that have been deleted or hidden since they were loaded. Call it in an `observer`. */
export function useShownLists(lists: readonly List[]) {
  const [hidden, setHidden] = useState<List[]>([]);
  const drop = (edit: (all: List[]) => List[]) => {
    const left = edit([...lists]);
    setHidden((before) => [...before, ...lists.filter((list) => !left.includes(list))]);
  };
  useHidden(
    drop,
    (record) => ({ record }),
    () => setHidden([]),
  );
  return lists.filter((list) => !hidden.includes(list) && !isGone(list));
}
