import type { CatalogueItem, UserRecord } from '../data/types';
import type { VisibleWorld } from '../records/visible';
import { appCards } from './appCards';
import { extraCards } from './extraCards';
import { crossingCards, freshTitles, reasons, type TodayCard } from './itemCards';
import { isPaid } from './paidCards';
import { postCards } from './postCards';
import { tasteOf } from './taste';

const SIZE: Record<string, number> = { books: 10, podcasts: 8 };

/**
 * A day's cards of one category: titles, and after every second one something else: what people made first, then
 * quizzes and the like. The app's own cards come last, and only when they are asked for.
 */
export function todayStack(world: VisibleWorld, user: UserRecord, category: string, withAppCards = false): TodayCard[] {
  const taste = tasteOf(world, user);
  const why = reasons(world, user, taste);
  const itemCard = (title: CatalogueItem): TodayCard => ({ ...title, type: 'item', ...why(title) });
  const fresh = freshTitles(world, user, category, taste).filter((title) => !isPaid(title));
  const size = SIZE[category.toLowerCase()];
  const titles = fresh.slice(0, size ?? 15);
  const left = fresh.slice(titles.length);
  const standard = Math.max(...titles.map(taste.fitOf));
  const posts = postCards(world, user, category, taste, standard);
  const others = [
    ...posts.first,
    ...crossingCards(world, user, category, left),
    ...extraCards(world, user, category, taste, left),
    ...posts.later,
    ...(withAppCards ? appCards(world, user, category, taste) : []),
  ];
  const cards = titles.flatMap((title, at) => {
    const other = at % 2 === 1 ? others.shift() : undefined;
    return [itemCard(title), ...(other ? [other] : [])];
  });
  const invented = size ? [] : world.invented.map(itemCard);
  return [...cards, ...others, ...invented].map((card, index): TodayCard => ({ ...card, index }));
}
