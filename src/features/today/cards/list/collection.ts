import type { CardFields } from '@/core/cardTypes';
import { CategoryHelper } from '@/core/CategoryHelper';
import type { Item, List } from '@/core/types';
import { lists } from '@/records/tables';

/** The record of a card with several items: a user's list, or a selection made for the user. */
export interface Collection
  extends CardFields, Pick<Partial<List>, 'description' | 'imageURL' | 'owner' | 'live' | 'followers'> {
  type?: string;
  items?: Item[];
  /** Number of items in the whole list. For a long list, `items` contains only some of them. */
  itemsCount?: number;
  club?: { _id: string; name?: string } | string | null;
  streamingService?: string;
  logo?: string;
}

const FILMED = ['Movies', 'Shows', 'Screenplay'];
const PUT_TOGETHER = ['mostSavedListCard', 'discoverPersonalizedList'];

export function traitsOf({ _id, type, reasonType = '', categories }: Collection) {
  const isBundle = !_id || type === 'dynamicCard';
  const isSaves = type === 'savesList';
  return {
    isBundle,
    isSaves,
    /** Whether the list doesn't exist yet and the card suggests creating it. */
    isSpark: type === 'spark',
    /** Whether the list isn't stored on the server, so that no page can load it by its id. */
    isGenerated: isBundle || isSaves || PUT_TOGETHER.includes(reasonType),
    isFilmed: FILMED.includes(categories?.[0] ?? ''),
  };
}

/** Returns the card with the current version of its list, which the user may have edited since the card was loaded. */
export function withCurrentList(card: Collection): Collection {
  const { title, description, imageURL, items, itemsCount } = lists.of(card as List);
  return { ...card, title, description, imageURL, items, itemsCount };
}

/** Removes the `**` that mark emphasis. */
export const withoutMarks = (text = '') => text.replaceAll('**', '');

export function categoryOf({ categories, category }: Collection) {
  const name = CategoryHelper.format(categories?.length ? categories : category) ?? '';
  return { category: name, defaultCategory: name === 'Screenplay' ? 'Movies' : name };
}
