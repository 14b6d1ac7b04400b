import type { QuizCard } from './cardTypes';
import type { Item } from './types';

/** A quiz, as the service sends it and as its card carries it. */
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

/** One of a quiz's results. Fields beyond these travel along. */
export type Tier = Partial<NonNullable<Quiz['doppelgangers']>[number]>;

/** A card may name some of its items by their ids alone. */
export const itemsOf = ({ items = [] }: Quiz) => items.filter((item): item is Item => typeof item === 'object');
