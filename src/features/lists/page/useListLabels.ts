import { computed } from 'mobx';
import { useMemo } from 'react';
import { NumberHelper } from '@/core/NumberHelper';
import type { Comment, Item, List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { comments } from '@/records/tables';
import { shownList } from '../components/shownList';

interface Subject {
  comments?: (Comment | string)[];
}

/** Returns "3 Comments", or "Comments" if there are none. */
export const countLabel = (count: number, word: string) =>
  count ? `${NumberHelper.abbreviateNumber(count)} ${word}${count === 1 ? '' : 's'}` : `${word}s`;

/** Counts the comments for which only the id is loaded. */
const countUnloaded = ({ comments: all }: Subject) =>
  Array.isArray(all) ? all.filter((one) => typeof one === 'string' && !comments.get(one)).length : 0;

export function useListLabels(list: List): [string, string] {
  const { commentStore } = useStores();
  const [count, said] = useMemo(() => {
    const inIt = computed(() => shownList(list).items as (Subject & Item)[]);
    // Until all items of a long list have loaded, use the list's own count.
    const most = computed(() => Math.max(inIt.get().length, Number(shownList(list).list.itemsCount) || 0));
    const sum = (total: number, one: Subject & { _id?: string }) =>
      total + commentStore.getCommentSection(one, list).commentsCount + countUnloaded(one);
    return [most, computed(() => inIt.get().reduce(sum, sum(0, list)))];
  }, [commentStore, list]);
  return [countLabel(count.get(), 'Item'), countLabel(said.get(), 'Comment')];
}
