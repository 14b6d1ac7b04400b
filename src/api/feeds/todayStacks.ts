import { Constants } from '@/core/Constants';
import type { Done, Failure, TodayCard, TodayFeed } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { MUST_EXPIRE } from '@/session/cache/fixedKeys';
import { oneByOne } from '@/session/oneByOne';
import { ownership } from '@/session/ownership';
import { running } from '@/session/process';
import { session } from '@/session/session';
import { aboveServices } from '../aboveServices';
import { request } from '../CoreService';
import { route } from '../route';

export type StackDone = (error?: Failure | null, feed?: TodayFeed | null, fromStore?: boolean) => void;

const CROSS_CATEGORY = 'TODAY.CROSS_CATEGORY';

const now = () => new Date().toISOString();
const lower = (category: string) => category.toLowerCase().replace('tv & movies', 'screenplay');
const stackKey = (category: string) => `${Constants.TODAY_CATEGORY_FEED}_${category}`;
const singleStackKey = (category: string) => `Feed.Today.${lower(category)}`;

/** Where the device keeps cards for the day: the stacks, and what stands beside them. */
const KEPT = [
  ...MUST_EXPIRE,
  Constants.TODAY_FEED_TRENDING_ITEMS,
  Constants.TODAY_FEED_TRENDING_LISTS,
  Constants.TODAY_FEED_VIP_LISTS,
  Constants.TODAY_FEED_PICKED_FOR_YOU,
];
/** Each change of a kept feed starts from the one before. */
const inTurn = oneByOne();

/** An entry that is no card must not keep the others from arriving. */
const withCards = ({ data, ...feed }: TodayFeed): TodayFeed =>
  Array.isArray(data) ? { ...feed, data: data.filter(Boolean) } : feed;

const only = (kinds: readonly string[]) => (feed: TodayFeed) =>
  feed.data ? { ...feed, data: feed.data.filter(({ type }) => kinds.includes(type ?? '')) } : feed;

const byIndex = (one: TodayCard, other: TodayCard) => (one.index ?? 0) - (other.index ?? 0);

/** Adds the card for a category that can be unlocked, and the one that ends the stack. */
function finish(feed: TodayFeed): TodayFeed | null {
  if (!feed.data?.length) return feed.data ? feed : null;
  const taste = feed.data.find(({ type }) => type === 'tasteProfile');
  const cards = feed.data.map((card) =>
    card === taste ? { ...card, interestProfile: { ...session.user.interestProfile } } : card,
  );
  const unlockCategory = taste?.variant === 'genresEnd' ? null : aboveServices.getTodayUnlockCategory();
  if (unlockCategory) cards.push({ type: 'unlockCat', category: unlockCategory, _id: 'unlock' });
  const end: TodayCard = { type: 'end', index: cards.length, ...(unlockCategory && { unlockCategory }) };
  const numbered = cards.map((card, index) => ({ ...card, index, type: card.type ?? feed.type }));
  const data = numbered.filter(({ type }) => Constants.TODAY_CARD_TYPES.some((kind) => kind === type));
  return { ...feed, data: [...data, end].sort(byIndex) };
}

function readDaily(
  key: string,
  url: string,
  shape: (feed: TodayFeed) => TodayFeed | null,
  done: StackDone,
  refreshesAge = true,
) {
  const token = CacheManager.getEndOfDayToken();
  CacheManager.getItemOrFetchNewDataWithToken<TodayFeed>(key, token, done, (fetched) => {
    request.get<{ feed: TodayFeed }>(url, ({ error, feed }) => {
      if (refreshesAge) ownership.setGlobalAccountAge();
      fetched(error, feed ? shape(withCards(feed)) : null);
    });
  });
}

/** The daily cards of the Today tab. Each stack is asked for once a day. */
export const todayStacks = {
  getTodayFeedForCategory(category: string, includeMiscCards: boolean, done: StackDone) {
    const query = { localTime: now(), includeMiscCards: includeMiscCards ? 1 : 0 };
    const url = route('todayCategoryFeed', { category, userId: session.userId }, query);
    readDaily(stackKey(category), url, only(Constants.NEW_TODAY_CARD_TYPES), done);
  },

  /** Shares its kept copy with the category's own stack. */
  getTodayFeedShuffled(category: string, _includeMiscCards: boolean, done: StackDone) {
    const url = route('todayFeedShuffle', { userId: session.userId }, { localTime: now() });
    readDaily(stackKey(category), url, only(Constants.TODAY_CARD_TYPES), done);
  },

  /** Cards of all categories. */
  getTodayFeedXRec(done: StackDone) {
    const url = route('todayFeedXRec', { userId: session.userId }, { localTime: now() });
    readDaily(CROSS_CATEGORY, url, finish, done);
  },

  /** Cards of one kind, closed by an end card. */
  getTodayFeed(category: string, done: StackDone) {
    const url = route('todayFeed', { category: category.toLowerCase(), userId: session.userId }, { localTime: now() });
    const close = (feed: TodayFeed) => {
      if (!feed.data?.length) return feed.data ? feed : null;
      const cards = feed.data.map((card, index) => ({ ...card, type: feed.type, index }));
      return { ...feed, data: [...cards, { type: 'end', index: cards.length }] };
    };
    readDaily(singleStackKey(category), url, close, done, false);
  },

  /** The stack as it is for an account of that age. Not kept. */
  getTodayFeedForCategoryForTest(category: string, includeMiscCards: boolean, done: Done<TodayFeed>) {
    const values = { category, userId: session.userId, daysOld: running.accountAge ?? 0 };
    const query = { localTime: now(), includeMiscCards: includeMiscCards ? 1 : 0 };
    request.get<{ feed: TodayFeed }>(route('todayCategoryFeedTest', values, query), ({ error, feed }) => {
      ownership.setGlobalAccountAge();
      done(error, feed ? only(Constants.TODAY_CARD_TYPES)(withCards(feed)) : null);
    });
  },

  /** Forgets the other cards of the day, so that the next start doesn't bring them back. */
  keepTodayCards(isKept: (card: TodayCard) => boolean) {
    const sameSession = session.watch();
    for (const key of KEPT) {
      inTurn(key, (next) =>
        CacheManager.getItem<TodayFeed>(key, (feed) => {
          const data = feed?.data?.filter(isKept);
          if (data && data.length !== feed?.data?.length && sameSession()) {
            CacheManager.setItemWithToken(key, { ...feed, data }, CacheManager.getEndOfDayToken());
          }
          next();
        }),
      );
    }
  },

  clearCacheForToday(category: string) {
    CacheManager.removeItem(singleStackKey(category));
  },
};
