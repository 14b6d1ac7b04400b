import type { Suggestion, User } from '@/core/types';
import { session } from '@/session/session';
import { categoryValue } from './groups/categoryValue';
import { clubProps, type TrackedClub } from './groups/groupProps';
import { itemProps, type TrackedItem } from './groups/itemProps';
import { listProps, sparkProps, type TrackedList } from './groups/listProps';
import { cleanDiscoverMechanism, originProps, type TrackingOrigin } from './groups/originProps';
import { askProps, type TrackedAsk } from './groups/postProps';
import { quizProps, type TrackedQuiz } from './groups/quizProps';
import { ownProps, userPropsWithPrefix } from './groups/userProps';

// Building blocks of events. Each one takes the argument with which the event is reported, and returns some of the
// event's properties.

export interface From {
  origin?: TrackingOrigin;
}
export interface OfItem extends From {
  item: TrackedItem;
  /** Adds the property "Tip Present" to the event, which tells whether the item has a review. */
  addTipContext?: boolean | null;
}
export interface OfList extends From {
  list: TrackedList;
}
export interface OfSpark extends From {
  spark: TrackedList;
}
export interface OfAsk extends From {
  ask: TrackedAsk;
}
export interface OfSuggestion extends From {
  suggestion: Suggestion;
  addTipContext?: boolean | null;
}

type Categories = string | readonly string[] | null;

export const user = () => ownProps();
export const sharedBy = () => ({ 'Shared By': session.userId });

export const origin = (about: From) => originProps(about.origin);
export const cameFrom = ({ previousOrigin }: { previousOrigin?: TrackingOrigin }) => ({
  'Discovery Mechanism': cleanDiscoverMechanism(previousOrigin),
});

export const item = (about: OfItem) => itemProps(about.item, about.origin, !!about.addTipContext);
/** Like `item`, but never reports whether the item has a review. */
export const itemAlone = (about: Pick<OfItem, 'item' | 'origin'>) => itemProps(about.item, about.origin);
export const itemAuthor = (about: Pick<OfItem, 'item'>) => userPropsWithPrefix(about.item.sourceUser, 'Author');

/** Converts a suggestion to an item whose author is the user who suggested it. */
export const itemOf = ({ itemInfo, suggestedBy }: Suggestion): TrackedItem =>
  ({ ...itemInfo, sourceUser: suggestedBy }) as TrackedItem;
export const suggestedItem = ({ suggestion, ...about }: OfSuggestion) => item({ item: itemOf(suggestion), ...about });

export const list = (about: OfList) => listProps(about.list, about.origin);
export const spark = (about: OfSpark) => sparkProps(about.spark);
export const ask = (about: OfAsk) => askProps(about.ask, about.origin);
export const club = (about: { club?: TrackedClub }) => clubProps(about.club);
export const quiz = (about: { quiz?: TrackedQuiz | null }) => about.quiz && quizProps(about.quiz);

export const category = (about: { category?: Categories }) => ({ Category: categoryValue(about.category) });
export const categories = (about: { categories?: Categories }) => ({ Category: categoryValue(about.categories) });
export const categoryData = (about: { categoryData?: Categories }) => ({ Category: categoryValue(about.categoryData) });

export const person = (prefix: string) => (about: { user?: User | string | null }) =>
  userPropsWithPrefix(about.user, prefix);

export const extraProps = (about: { extraProps?: object | null }) => about.extraProps;

/** Copies all fields of the argument to the event, except the named ones. */
export const others =
  (...named: string[]) =>
  (about: Record<string, unknown>) =>
    Object.fromEntries(Object.entries(about).filter(([name]) => !named.includes(name)));

/** Copies fields of the argument to the event under other names: `fields({ Tab: 'tab' })` sends `tab` as "Tab". */
export const fields =
  <const Names extends Record<string, string>>(names: Names) =>
  (about: { [Field in Names[keyof Names]]?: unknown }) =>
    Object.fromEntries(Object.entries(names).map(([name, field]) => [name, (about as Record<string, unknown>)[field]]));
