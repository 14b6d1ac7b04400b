import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { freshTitles, itemCard, type TodayCard } from './itemCards';
import { askCards, discussionCards, listCards } from './postCards';

const SIZE: Record<string, number> = { books: 10, podcasts: 8 };

/** A day's cards of one category: titles, and after every third one something that people made. */
export function todayStack(world: World, user: UserRecord, category: string): TodayCard[] {
  const titles = freshTitles(world, user, category).slice(0, SIZE[category.toLowerCase()] ?? 15);
  const kinds = [listCards, askCards, discussionCards].map((make) => make(world, user, category).slice(0, 3));
  const posts = [0, 1, 2].flatMap((at) => kinds.flatMap((cards) => cards[at] ?? []));
  const cards = titles.flatMap((title, at) => {
    const post = at % 3 === 2 ? posts.shift() : undefined;
    return [itemCard(world, user, title), ...(post ? [post] : [])];
  });
  return cards.map((card, index) => ({ ...card, index }));
}
