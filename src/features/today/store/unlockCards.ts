import type { ProductCard, ShownCard } from '@/core/cardTypes';
import { ownership } from '@/session/ownership';

const LOCKABLE = [
  { title: 'TV & Movies', category: 'Screenplay', categories: ['Movies', 'Shows'] },
  { title: 'Books', category: 'Books', categories: ['Books'] },
  { title: 'Podcasts', category: 'Podcasts', categories: ['Podcasts'] },
];

const unlockCard = ({ category, categories }: (typeof LOCKABLE)[number]): ProductCard => ({
  type: 'unlockCat',
  category,
  categories,
  _id: `unlock${category}`,
  tab: 'today',
});

/** Removes the cards in locked categories and appends an unlock card for each of these categories. */
export function insertAndUpdateUnlockCards(cards: ShownCard[]): ShownCard[] {
  const unlocked = ownership.getUnlockedCategories();
  const locked = LOCKABLE.filter(({ title }) => !unlocked.includes(title));
  const hidden = new Set(locked.flatMap(({ categories }) => categories));
  const isHidden = ({ type, categories }: ShownCard) =>
    type === 'unlockCat' || (Array.isArray(categories) && hidden.has(categories[0] ?? ''));
  return [...cards.filter((card) => !isHidden(card)), ...locked.map(unlockCard)];
}
