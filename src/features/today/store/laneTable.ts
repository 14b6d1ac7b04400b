import { todayRails } from '@/api/feeds/todayRails';
import type { Cards } from '@/api/routes/feed';
import type { ShownCard } from '@/core/cardTypes';
import { cardsFor } from './cards';
import type { FilterCategory } from './CategoryFilters';

export interface LaneContent {
  title: string;
  cards: ShownCard[];
}

export interface Lane {
  id: string;
  /** Shows the whole lane if this category is chosen, and hides it otherwise. Other lanes are filtered card by card. */
  only?: FilterCategory;
  /** Resolves with null if the server has no such lane. */
  fetch(): Promise<LaneContent | null>;
}

const content = (id: string, feed: Cards<object> | null | undefined, type: 'item' | 'list'): LaneContent | null =>
  feed ? { title: feed.title ?? '', cards: cardsFor(id, feed.data, type) } : null;

/** Alternates the elements of two arrays, then appends the rest of the longer one. */
const mergeArrays = <T>(first: T[], second: T[]): T[] =>
  Array.from({ length: Math.max(first.length, second.length) }, (_, at) => [
    ...first.slice(at, at + 1),
    ...second.slice(at, at + 1),
  ]).flat();

async function fetchTrendingFeed() {
  const [items, lists] = await Promise.all([todayRails.getTrendingItems(), todayRails.getTrendingLists()]);
  const cards = mergeArrays(cardsFor('trending', items, 'item'), cardsFor('trending', lists, 'list'));
  return { title: 'Trending', cards };
}

const marketingLists = (id: string, only: FilterCategory, category: string): Lane => ({
  id,
  only,
  fetch: () =>
    new Promise((resolve, reject) => {
      todayRails.getMarketingLists(category, (error, feed) =>
        error ? reject(error) : resolve(content(id, feed, 'list')),
      );
    }),
});

/** Each entry of these feeds contains its list in the `list` field. */
const streamingLists = (id: string, ask: typeof todayRails.getNewStreaming): Lane => ({
  id,
  only: 'Screenplay',
  async fetch() {
    const feed = await ask();
    return content(id, feed && { ...feed, data: feed.data.map((entry) => entry?.list) }, 'list');
  },
});

/** The lanes shown in addition to the daily cards, in the order of the tab strip. */
export const LANES: Lane[] = [
  {
    id: 'universal',
    fetch: async () => ({
      title: 'New this Week',
      cards: cardsFor('universal', await todayRails.getUniversalItems(), 'item'),
    }),
  },
  { id: 'trending', fetch: fetchTrendingFeed },
  marketingLists('screenplayMarketingLists', 'Screenplay', 'screenplay'),
  streamingLists('leavingStreaming', () => todayRails.getLeavingStreaming()),
  streamingLists('newStreaming', () => todayRails.getNewStreaming()),
  { id: 'pickedItems', fetch: async () => content('pickedItems', await todayRails.getPickedForYouItems(), 'item') },
  marketingLists('booksMarketingLists', 'Books', 'Books'),
  marketingLists('podcastsMarketingLists', 'Podcasts', 'Podcasts'),
  { id: 'vipLists', fetch: async () => content('vipLists', await todayRails.getVIPLists(), 'list') },
];
