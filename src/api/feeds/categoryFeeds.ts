import type { Ask, Done, Item } from '@/core/types';
import { session } from '@/session/session';
import { field, wholeReply } from '../callbacks';
import { request, type Reply } from '../CoreService';
import { route } from '../route';

type Category = string | string[];
type AskBand = Done<Reply<{ feed: { title?: string; data?: Ask[] } }>>;

const getAge = () => (session.user.birthYear ? new Date().getFullYear() - session.user.birthYear : undefined);

function readAsks(key: 'asksBand' | 'korvantaAsksBand', category: Category, pageSize: number, done?: AskBand) {
  const values = { category: categoryFeeds.getApiCategory(category), userId: session.userId };
  request.get(route(key, values, { ps: pageSize }), wholeReply(done));
}

export const categoryFeeds = {
  isScreenplayCategory: (category: Category) => ['TV', 'Movies', 'Shows'].some((name) => category.includes(name)),

  getTabCategory: (category: Category) =>
    categoryFeeds.isScreenplayCategory(category)
      ? 'Screenplay'
      : ((typeof category === 'string' ? category : category[0]) ?? ''),

  getApiCategory: (category: Category) => categoryFeeds.getTabCategory(category).toLowerCase(),

  getListOfAsks(category: Category, pageSize: number, done?: AskBand) {
    readAsks('asksBand', category, pageSize, done);
  },

  /** Loads asks by the app's own account. */
  getListOfKVAsks(category: Category, pageSize: number, done: AskBand) {
    readAsks('korvantaAsksBand', category, pageSize, done);
  },

  getItemsForPickRecs(category: string, tag: string, done: Done<Item[]>) {
    request.get(route('pickRecsWithTags', { category: category.toLowerCase() }, { tag }), field('items', done));
  },

  getPick5OnboardingItems(category: string, done: Done<Item[]>) {
    const query = { age: getAge(), mediaSource: session.user.mediaSource || undefined };
    request.get(route('pick5Items', { category: category.toLowerCase() }, query), field('feed', done));
  },

  getPick5OnboardingItemsWithGenres(category: string, genres: string[] | undefined, done: Done<Item[]>) {
    const values = { category: category === 'TV & Movies' ? 'screenplay' : category.toLowerCase() };
    const body = { age: getAge(), gender: session.user.gender, genre: genres };
    request.post(route('pick5ItemsWithPassedGenres', values), body, field('feed', done));
  },
};
