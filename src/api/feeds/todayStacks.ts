import type { TodayCard, TodayFeed } from '@/core/cardTypes';
import { Constants } from '@/core/Constants';
import type { Done, Failure } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { MUST_EXPIRE } from '@/session/cache/fixedKeys';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { serialQueue } from '@/session/serialQueue';
import { session } from '@/session/session';
import { request } from '../CoreService';
import type { Url } from '../endpoints';
import { route } from '../route';
import type { TodayStack } from '../routes/feed';
import { serviceHooks } from '../serviceHooks';

type StackDone = (error?: Failure | null, feed?: TodayFeed | null, fromStore?: boolean) => void;

const CROSS_CATEGORY = 'TODAY.CROSS_CATEGORY';

const now = () => new Date().toISOString();
const lower = (category: string) => category.toLowerCase().replace('tv & movies', 'screenplay');
const stackKey = (category: string) => `${Constants.TODAY_CATEGORY_FEED}_${category}`;
const singleStackKey = (category: string) => `Feed.Today.${lower(category)}`;

/** Cache keys of the daily cards and of the tabs beside them, such as "Trending". */
const CACHE_KEYS = [
  ...MUST_EXPIRE,
  Constants.TODAY_FEED_TRENDING_ITEMS,
  Constants.TODAY_FEED_TRENDING_LISTS,
  Constants.TODAY_FEED_VIP_LISTS,
  Constants.TODAY_FEED_PICKED_FOR_YOU,
];
/** Serializes updates to the same cached feed, so that none gets lost. */
const updateQueue = serialQueue();

/** All filters that were passed to `keepTodayCards`, oldest first. */
const filters: ((card: object) => boolean)[] = [];

/** Call before a request. The returned function removes the cards that the user has hidden since. */
export function deferFilter() {
  const count = filters.length;
  return <Feed extends { data?: object[] }>(feed: Feed): Feed =>
    filters.slice(count).reduce((left, isKept) => ({ ...left, data: left.data?.filter(isKept) }), feed);
}

/** Removes null entries, which would break the whole stack. */
const withoutNulls = ({ data, ...feed }: TodayFeed): TodayFeed =>
  Array.isArray(data) ? { ...feed, data: data.filter(Boolean) } : feed;

const onlyTypes = (kinds: readonly string[]) => (feed: TodayFeed) =>
  feed.data ? { ...feed, data: feed.data.filter(({ type }) => kinds.includes(type ?? '')) } : feed;

const byIndex = (one: TodayCard, other: TodayCard) => (one.index ?? 0) - (other.index ?? 0);

const typed = (card: TodayCard, index: number, type?: string) => ({ ...card, type, index }) as TodayCard;

function addLastCards(feed: TodayFeed): TodayFeed | null {
  if (!feed.data?.length) return feed.data ? feed : null;
  const taste = feed.data.find((card) => card.type === 'tasteProfile');
  const cards = feed.data.map((card) =>
    card === taste ? { ...taste, interestProfile: { ...session.user.interestProfile } } : card,
  );
  const unlockCategory = taste?.variant === 'genresEnd' ? null : serviceHooks.getTodayUnlockCategory();
  if (unlockCategory) cards.push({ type: 'unlockCat', category: unlockCategory, _id: 'unlock' });
  const end: TodayCard = { type: 'end', index: cards.length, ...(unlockCategory && { unlockCategory }) };
  const numbered = cards.map((card, index) => typed(card, index, card.type ?? feed.type));
  const data = numbered.filter(({ type }) => Constants.TODAY_CARD_TYPES.some((kind) => kind === type));
  return { ...feed, data: [...data, end].sort(byIndex) };
}

function readDaily(
  key: string,
  url: Url<{ GET: TodayStack }>,
  shape: (feed: TodayFeed) => TodayFeed | null,
  done: StackDone,
  refreshesAge = true,
) {
  const token = CacheManager.getEndOfDayToken();
  CacheManager.getItemOrFetchNewDataWithToken<TodayFeed>(key, token, done, (fetched) => {
    const filter = deferFilter();
    request.get(url, ({ error, feed }) => {
      if (refreshesAge) ownership.setGlobalAccountAge();
      fetched(error, feed ? shape(filter(withoutNulls(feed))) : null);
    });
  });
}

/** The daily cards of the Today tab. Each stack is fetched once a day. */
export const todayStacks = {
  getTodayFeedForCategory(category: string, includeMiscCards: boolean, done: StackDone) {
    const query = { localTime: now(), includeMiscCards: includeMiscCards ? 1 : 0 };
    const url = route('todayCategoryFeed', { category, userId: session.userId }, query);
    readDaily(stackKey(category), url, onlyTypes(Constants.NEW_TODAY_CARD_TYPES), done);
  },

  /** Shares its cached stack with `getTodayFeedForCategory`, so only one of them sends a request each day. */
  getTodayFeedShuffled(category: string, _includeMiscCards: boolean, done: StackDone) {
    const url = route('todayFeedShuffle', { userId: session.userId }, { localTime: now() });
    readDaily(stackKey(category), url, onlyTypes(Constants.TODAY_CARD_TYPES), done);
  },

  /** Loads a stack with cards from all categories. */
  getTodayFeedXRec(done: StackDone) {
    const url = route('todayFeedXRec', { userId: session.userId }, { localTime: now() });
    readDaily(CROSS_CATEGORY, url, addLastCards, done);
  },

  /** Loads a stack with cards of a single type, followed by an end card. */
  getTodayFeed(category: string, done: StackDone) {
    const url = route('todayFeed', { category: category.toLowerCase(), userId: session.userId }, { localTime: now() });
    const close = (feed: TodayFeed) => {
      if (!feed.data?.length) return feed.data ? feed : null;
      const cards = feed.data.map((card, index) => typed(card, index, feed.type));
      const end: TodayCard = { type: 'end', index: cards.length };
      return { ...feed, data: [...cards, end] };
    };
    readDaily(singleStackKey(category), url, close, done, false);
  },

  /** For debugging: loads the stack for an account that is `accountAge` days old. Not cached. */
  getTodayFeedForCategoryForTest(category: string, includeMiscCards: boolean, done: Done<TodayFeed>) {
    const values = { category, userId: session.userId, daysOld: processState.accountAge ?? 0 };
    const query = { localTime: now(), includeMiscCards: includeMiscCards ? 1 : 0 };
    request.get(route('todayCategoryFeedTest', values, query), ({ error, feed }) => {
      ownership.setGlobalAccountAge();
      done(error, feed ? onlyTypes(Constants.TODAY_CARD_TYPES)(withoutNulls(feed)) : null);
    });
  },

  /** Removes cards from the cache if `isKept` returns false for them, so that they don't come back after a restart. */
  keepTodayCards(isKept: (card: object) => boolean) {
    filters.push(isKept);
    for (const key of CACHE_KEYS) {
      updateQueue(key, (next) => {
        const filterCards = session.unlessEnded((feed: TodayFeed | null) => {
          const data = feed?.data?.filter(isKept);
          if (data && data.length !== feed?.data?.length) {
            CacheManager.setItemWithToken(key, { ...feed, data }, CacheManager.getEndOfDayToken());
          }
          next();
        });
        CacheManager.getItem<TodayFeed>(key, filterCards);
      });
    }
  },

  /** Call when the user has changed what the Today tab shows, before reloading it. */
  clearCachedCards: () => CacheManager.removeItems(CACHE_KEYS),

  clearCacheForToday(category: string) {
    CacheManager.removeItem(singleStackKey(category));
  },
};
