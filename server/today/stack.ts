import type { UserRecord } from '../data/types';
import type { VisibleWorld } from '../records/visible';
import { appCards } from './appCards';
import { extraCards } from './extraCards';
import { crossingCards, freshTitles, itemCard, type TodayCard } from './itemCards';
import { isPaid } from './paidCards';
import { askCards, discussionCards, listCards } from './postCards';

const SIZE: Record<string, number> = { books: 10, podcasts: 8 };

/**
 * A day's cards of one category: titles, and after every second one something else: what people made first, then
 * quizzes and the like. The app's own cards come last, and only when they are asked for.
 */
export function todayStack(world: VisibleWorld, user: UserRecord, category: string, withAppCards = false): TodayCard[] {
  const titles = freshTitles(world, user, category)
    .filter((title) => !isPaid(title))
    .slice(0, SIZE[category.toLowerCase()] ?? 15);
  const kinds = [listCards, askCards, discussionCards].map((make) => make(world, user, category));
  const posts = [0, 1, 2].flatMap((at) => kinds.flatMap((cards) => cards[at] ?? []));
  const others = [
    ...posts.slice(0, 3),
    ...crossingCards(world, user, category, titles),
    ...extraCards(world, user, category),
    ...posts.slice(3),
    ...(withAppCards ? appCards(world, user, category) : []),
  ];
  const cards = titles.flatMap((title, at) => {
    const other = at % 2 === 1 ? others.shift() : undefined;
    return [itemCard(world, user, title), ...(other ? [other] : [])];
  });
  const invented = SIZE[category.toLowerCase()] ? [] : world.invented.map((title) => itemCard(world, user, title));
  return [...cards, ...others, ...invented].map((card, index) => ({ ...card, index }));
}
