import type { QuizCard } from './cardTypes';
import type { Item } from './types';

export type Quiz = Pick<
  QuizCard,
  | '_id'
  | 'title'
  | 'description'
  | 'category'
  | 'categories'
  | 'items'
  | 'doppelgangers'
  | 'autoLikeItems'
  | 'tags'
  | 'meta'
>;

/** A possible result of a quiz. */
export type Tier = Partial<NonNullable<Quiz['doppelgangers']>[number]>;

export const itemsOf = ({ items = [] }: Quiz) => items.filter((item): item is Item => typeof item === 'object');
