import type { CardFields } from '@/core/cardTypes';
import { CategoryHelper } from '@/core/CategoryHelper';
import type { Item, List } from '@/core/types';

/** The record of a card that stands for several items: somebody's list, or what the app has put together. */
export interface Collection
  extends CardFields, Pick<Partial<List>, 'description' | 'imageURL' | 'owner' | 'live' | 'followers'> {
  type?: string;
  items?: Item[];
  /** Of the whole list. `items` are only the first ones of a long list. */
  itemsCount?: number;
  club?: { _id: string; name?: string } | string | null;
  streamingService?: string;
  logo?: string;
}

const FILMED = ['Movies', 'Shows', 'Screenplay'];
const PUT_TOGETHER = ['mostSavedListCard', 'discoverPersonalizedList'];

/** What a card can do depends on where its items come from. */
export function traitsOf({ _id, type, reasonType = '', categories }: Collection) {
  const isBundle = !_id || type === 'dynamicCard';
  const isSaves = type === 'savesList';
  return {
    isBundle,
    isSaves,
    /** A list that the app offers to make for the user. */
    isSpark: type === 'spark',
    /** No list stands behind it that could be opened. */
    isGenerated: isBundle || isSaves || PUT_TOGETHER.includes(reasonType),
    isFilmed: FILMED.includes(categories?.[0] ?? ''),
  };
}

/** Emphasis is for the card; a title is plain. */
export const withoutMarks = (text = '') => text.replaceAll('**', '');

export function categoryOf({ categories, category }: Collection) {
  const name = CategoryHelper.format(categories?.length ? categories : category) ?? '';
  return { category: name, defaultCategory: name === 'Screenplay' ? 'Movies' : name };
}
