import dayjs from 'dayjs';
import type { InboxMessage } from '@/core/InboxMessage';
import { latest } from '@/core/latest';
import type { Ask, Cursors, Done, Failure, FeedPage, Item, List } from '@/core/types';
import { deferFeedUpdates } from '@/records/upsertNested';
import { feedPage, field, wholeReply } from '../callbacks';
import { request, type Reply } from '../CoreService';
import { promised } from '../promised';
import { route } from '../route';

export type Moment = Date | string | null | undefined;
type Category = string | null | undefined;
type PageDone<T> = Done<Reply<T>>;

interface SavesPage {
  feed: Item[];
  nextFeedBefore: string | null;
}

const FRIENDS_CURSORS: (keyof Cursors)[] = [
  'listsBefore',
  'itemsBefore',
  'commentsBefore',
  'openAsksBefore',
  'suggestionsBefore',
  'likesBefore',
  'closedAsksBefore',
  'communityListsBefore',
  'discussionsBefore',
];

/** Formats a date as a paging cursor. If the date is missing or invalid, paging starts from the newest entry. */
export const before = (moment: Moment) => {
  const time = dayjs(moment ?? latest);
  return time.isValid() ? time.toISOString() : latest;
};

const unlessAll = (category: Category) => (category && category !== 'All' ? category : undefined);

export const activityFeeds = {
  async getFriendsFeed(userId: string, max: number, next: Cursors = {}): Promise<FeedPage> {
    const query = {
      showOpenAsks: false,
      ...Object.fromEntries(FRIENDS_CURSORS.map((name) => [name, next[name] || latest])),
      bundleSuggestions: true,
      useRatings: true,
      max,
      page: next.page || 1,
    };
    const update = deferFeedUpdates();
    const reply = await promised.get(route('friendsFeed', { userId }, query));
    update(reply.feed);
    return reply.feed ? reply : { feed: [], next: reply.next ?? { page: 1, ...next } };
  },

  /** `nextFeedBefore` is the cursor for the next page. */
  getInboxMessages(
    userId: string,
    feedBefore: string,
    done: (error?: Failure | null, messages?: InboxMessage[], nextFeedBefore?: string | null) => void,
  ) {
    request.get(route('inboxPath', { userId, feedBefore }), ({ error, messages, nextFeedBefore }) =>
      done(error, messages, nextFeedBefore),
    );
  },

  getPersonalFeed(userId: string, max: number, listsBefore: Moment, itemsBefore: Moment, done: PageDone<FeedPage>) {
    const query = { listsBefore: before(listsBefore), itemsBefore: before(itemsBefore), max };
    request.get(route('personalFeed', { userId }, query), feedPage(done));
  },

  getBookmarkedFeed(userId: string, feedBefore: Moment, category: Category, done: PageDone<SavesPage>) {
    const query = { feedBefore: before(feedBefore), category: unlessAll(category) };
    request.get(route('bookmarkedFeed', { userId }, query), feedPage(done));
  },

  getRecommendedFeed(userId: string, feedBefore: Moment, category: Category, done: PageDone<SavesPage>) {
    const query = { feedBefore: before(feedBefore), category: unlessAll(category) };
    request.get(route('recommendedFeed', { userId }, query), feedPage(done));
  },

  getListsFeed(
    userId: string,
    moment: Moment,
    category: Category,
    done: PageDone<{ lists: List[]; next: string | null }>,
  ) {
    const query = { before: before(moment), ps: 10, category: unlessAll(category) };
    request.get(route('listsFeed', { userId }, query), wholeReply(done));
  },

  getAsksFeed(
    userId: string,
    moment: Moment,
    category: Category,
    pageSize?: number | null,
    done?: PageDone<{ asks: Ask[]; next: string | null }>,
  ) {
    const query = { before: before(moment), ps: pageSize || 10, category: unlessAll(category) };
    request.get(route('asksFeed', { userId }, query), wholeReply(done));
  },

  getBookmarkedCount(userId: string, done: Done<number>) {
    request.get(route('bookmarkedCount', { userId }), field('count', done));
  },

  getPostsCount(userId: string, done: Done<number>) {
    request.get(route('postsCount', { userId }), field('count', done));
  },
};
