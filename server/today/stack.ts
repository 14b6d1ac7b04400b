import { belongs, groupName } from '../catalog/categories';
import type { CatalogItem, UserRecord } from '../data/types';
import type { VisibleWorld } from '../records/visible';
import { appCards } from './appCards';
import { extraCards } from './extraCards';
import { crossingCards, freshTitles, reasons, type TodayCard } from './itemCards';
import { isPaid } from './paidCards';
import { postCards } from './postCards';
import { tasteOf } from './taste';

const SIZE: Record<string, number> = { Screenplay: 15, Books: 10, Podcasts: 8 };

/** Returns further suggestions: titles without a daily card, best matches first. */
export const furtherTitles = (world: VisibleWorld, user: UserRecord, category: string) =>
  freshTitles(world, user, category).slice((SIZE[category] ?? 0) + 1);

/** The positions at which the best book and the best podcast appear in the stack of films and shows. */
const GUESTS: [category: string, at: number][] = [
  ['Books', 2],
  ['Podcasts', 5],
];

/**
 * Returns a day's cards for one category: titles, with an extra card, such as a list or an ask, after every other
 * title. The app's own cards come last among the extra ones, and only if requested.
 */
export function todayStack(world: VisibleWorld, user: UserRecord, category: string, withAppCards = false): TodayCard[] {
  const taste = tasteOf(world, user);
  const why = reasons(world, user, taste);
  const itemCard = (title: CatalogItem): TodayCard => ({ ...title, type: 'item', ...why(title) });
  const freshOf = (name: string) => freshTitles(world, user, name, taste).filter((title) => !isPaid(title));
  const has = (name: string) => belongs(Object.keys(user.interestProfile ?? {}), name);

  const group = groupName(category);
  const fresh = freshOf(category);
  // The first title already appears in the stack of films and shows.
  if (GUESTS.some(([name]) => name === group) && has('Screenplay')) fresh.shift();
  const titles = fresh.slice(0, SIZE[group]);
  const left = fresh.slice(titles.length);
  const standard = Math.max(...titles.map(taste.fitOf));
  if (group === 'Screenplay')
    for (const [name, at] of GUESTS) if (has(name)) titles.splice(at, 0, ...freshOf(name).slice(0, 1));

  const posts = postCards(world, user, category, taste, standard);
  const others = [
    ...posts.first,
    ...crossingCards(category, left, taste),
    ...extraCards(world, user, category, taste, left),
    ...posts.later,
    ...(withAppCards ? appCards(world, user, category, taste) : []),
  ];
  const cards = titles.flatMap((title, at) => {
    const other = at % 2 === 1 ? others.shift() : undefined;
    return [itemCard(title), ...(other ? [other] : [])];
  });
  const invented = group === 'Screenplay' ? world.invented.map(itemCard) : [];
  return [...cards, ...others, ...invented].map((card, index): TodayCard => ({ ...card, index }));
}
