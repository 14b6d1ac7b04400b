import type { CardFields } from '@/core/cardTypes';
import { CategoryHelper } from '@/core/CategoryHelper';
import type { Item, List } from '@/core/types';

/** The record of a card with several items: a user's list, or a selection made by the app. */
export interface Collection
  extends CardFields, Pick<Partial<List>, 'description' | 'imageURL' | 'owner' | 'live' | 'followers'> {
  type?: string;
  items?: Item[];
  /** Number of items in the whole list. `items` has only the first ones of a long list. */
  itemsCount?: number;
  club?: { _id: string; name?: string } | string | null;
  streamingService?: string;
  logo?: string;
}

const FILMED = ['Movies', 'Shows', 'Screenplay'];
const PUT_TOGETHER = ['mostSavedListCard', 'discoverPersonalizedList'];

/** Returns what kind of list this is, which determines what its card offers. */
export function traitsOf({ _id, type, reasonType = '', categories }: Collection) {
  const isBundle = !_id || type === 'dynamicCard';
  const isSaves = type === 'savesList';
  return {
    isBundle,
    isSaves,
    /** Whether the app proposes the list and the user can create it. */
    isSpark: type === 'spark',
    /** Whether there is no stored list that could be opened. */
    isGenerated: isBundle || isSaves || PUT_TOGETHER.includes(reasonType),
    isFilmed: FILMED.includes(categories?.[0] ?? ''),
  };
}

/** Removes the `**` that mark emphasis. */
export const withoutMarks = (text = '') => text.replaceAll('**', '');

export function categoryOf({ categories, category }: Collection) {
  const name = CategoryHelper.format(categories?.length ? categories : category) ?? '';
  return { category: name, defaultCategory: name === 'Screenplay' ? 'Movies' : name };
}
