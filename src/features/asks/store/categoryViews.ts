import { compareShallow, computed, type IComputedValue } from 'mobx';
import type { Ask } from '@/core/types';
import { ownerIdOf } from '@/records/knownPeople';
import { asks } from '@/records/tables';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';

const CATEGORIES: Record<string, string[]> = {
  'TV & Movies': ['Movies', 'Shows'],
  Books: ['Books'],
  Podcasts: ['Podcasts'],
};

type View = (category: string) => readonly Ask[];
const NONE: readonly Ask[] = [];

/** Returns a function that lists a category's open asks, newest first by `date`. `matches` filters them. */
export function categoryView(matches: (ask: Ask) => boolean, date: 'createDate' | 'lastUpdateDate'): View {
  const newestFirst = (one: Ask, other: Ask) => (other[date] ?? '').localeCompare(one[date] ?? '');
  const lists: Record<string, IComputedValue<Ask[]>> = {};
  for (const [title, names] of Object.entries(CATEGORIES)) {
    const isIn = ({ categories }: Ask) => !!categories?.some((name) => names.includes(name));
    const find = () => asks.all.filter((ask) => ask.open !== false && isIn(ask) && matches(ask)).sort(newestFirst);
    lists[title] = computed(find, { equals: compareShallow });
  }
  return (category) => lists[category]?.get() ?? NONE;
}

export const isOwn = (ask: Ask) => ownerIdOf(ask) === session.userId;
export function isOfOthers(ask: Ask) {
  const owner = ownerIdOf(ask);
  return !!owner && !isOwn(ask) && !UserManager.hasBlocked(owner);
}
