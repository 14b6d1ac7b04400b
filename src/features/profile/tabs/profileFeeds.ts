import { FeedService } from '@/api/FeedService';
import { UserService } from '@/api/UserService';
import { PagedFeed, type Page } from '@/core/PagedFeed';
import { idOf } from '@/core/refs';
import type { Ask, Cursors, Done, FeedEntry, Item, List, User } from '@/core/types';
import { recent } from '@/records/recent';

export interface Row {
  key: string;
  tab: TabName;
  /** Set only on the Activity tab, for example to "item" or "list". */
  type?: string;
  subType?: string;
  record: object;
  /** Leaves "Hide" and "Mute" out of the card's menu. False only for the activity of the app's official accounts. */
  isPersonal?: boolean;
}

export const TAB_NAMES = ['Activity', 'Recs', 'Lists', 'Asks', 'Vesk'] as const;
export type TabName = (typeof TAB_NAMES)[number];

export const CATEGORIES = ['All', 'TV & Movies', 'Books', 'Podcasts'] as const;
export type Category = (typeof CATEGORIES)[number];

const PAGE_SIZE = 10;
/** The profiles of other users show only lists in these categories. */
const LIST_CATEGORIES = ['Shows', 'Movies', 'Books', 'Podcasts'];
/** Lists with fewer items than this are hidden on other users' profiles. */
export const MIN_ITEMS_OF_OTHERS = 4;

const isInCategory = (category: Category, { categories }: { categories?: string[] | null }) => {
  const first = categories?.[0] ?? '';
  return category === 'All' || (category === 'TV & Movies' ? ['Shows', 'Movies'].includes(first) : first === category);
};

const rowOf = (tab: TabName, record: { _id?: string }, id = record._id): Row => ({ key: `${tab} ${id}`, tab, record });

const entryRow =
  (isPersonal: boolean) =>
  (given: FeedEntry | null): Row[] => {
    const { _id, type, subType, source, entry } = given ?? {};
    const record = (type === 'discussion' ? (entry ?? source) : source) as { _id?: string } | null | undefined;
    const row = record && rowOf('Activity', record, record._id ?? _id);
    return row ? [{ ...row, type, subType: subType as string | undefined, isPersonal }] : [];
  };

/** Finds out which of the people that the user follows like each title, and adds them to its row. */
function addRecommenders(feed: PagedFeed<Row, never>, rows: Row[]) {
  const categoryOf = ({ record }: Row) => (record as Item).categories?.[0];
  const isUnnamed = ({ tab, type, record }: Row) =>
    (tab === 'Recs' || type === 'item' || type === 'post') && !(record as Item).recommendedBy;
  const unnamed = rows.filter((row) => isUnnamed(row) && (row.record as Item).thirdPartyId);
  // One request per category, because a movie and a show can have the same id.
  for (const category of new Set(unnamed.map(categoryOf))) {
    const isAsked = (row: Row) => isUnnamed(row) && categoryOf(row) === category;
    const ids = unnamed.filter(isAsked).flatMap(({ record }) => (record as Item).thirdPartyId ?? []);
    UserService.getRecommendedUsers(ids, category, (error, network) => {
      if (error || !network) return;
      const likers = network as Record<string, User[] | undefined>;
      const named = (row: Row): Row => {
        const { thirdPartyId, sourceUser } = row.record as Item;
        const recommendedBy = likers[String(thirdPartyId)]?.filter(({ _id }) => _id !== idOf(sourceUser)) ?? [];
        const localNetworkRank = recommendedBy.length;
        if (!localNetworkRank || !isAsked(row)) return row;
        return { ...row, record: { ...row.record, recommendedBy, localNetworkRank } };
      };
      feed.change((shown) => shown.map(named));
    });
  }
}

function feedOf<Cursor = string>(
  name: string,
  load: (cursor: Cursor | undefined, done: Done<Page<Row, Cursor>>) => void,
) {
  const feed: PagedFeed<Row, Cursor> = new PagedFeed<Row, Cursor>({
    keyOf: ({ key }) => key,
    recent: recent.of(`profile ${name}`),
    load: (cursor, done) =>
      load(cursor, (error, page) => {
        done(error, page);
        if (page) addRecommenders(feed as PagedFeed<Row, never>, page.rows);
      }),
  });
  return feed;
}

/** `onShortLists` is called if the user has lists that are hidden because they have few titles. */
export function profileFeeds(
  { _id }: User,
  isOwn: boolean,
  category: Category = 'All',
  onShortLists: () => void = () => {},
) {
  const apiCategory = category === 'TV & Movies' ? 'screenplay' : category;
  return {
    Activity: feedOf<Cursors>(`${_id} Activity`, (from, done) =>
      FeedService.getPersonalFeed(
        _id,
        PAGE_SIZE,
        from?.listsBefore as string,
        from?.itemsBefore as string,
        (error, reply) =>
          done(
            error,
            reply?.feed && {
              rows: reply.feed.flatMap(entryRow(!reply.isKVProfile)),
              next: reply.feed.length ? reply.next : null,
            },
          ),
      ),
    ),
    Recs: feedOf(`${_id} Recs ${category}`, (from, done) =>
      FeedService.getRecommendedFeed(_id, from, apiCategory, (error, reply) =>
        done(
          error,
          reply?.feed && {
            rows: reply.feed
              .filter((item) => !!item && isInCategory(category, item))
              // The keys include the category, because a movie and a show can have the same id.
              .map((item) => ({
                ...rowOf('Recs', item, `${item.categories?.[0]} ${item.thirdPartyId ?? item._id}`),
                isPersonal: true,
              })),
            next: reply.feed.length ? reply.nextFeedBefore : null,
          },
        ),
      ),
    ),
    Lists: feedOf(`${_id} Lists ${category}`, (from, done) =>
      FeedService.getListsFeed(_id, from, apiCategory, (error, reply) => {
        const isShown = (list: List) =>
          !!list?.items &&
          !!list.owner &&
          (isOwn ? !!list.categories?.[0] : LIST_CATEGORIES.includes(list.categories?.[0] ?? '')) &&
          isInCategory(category, list);
        const isShort = ({ items = [] }: List) => !isOwn && items.length < MIN_ITEMS_OF_OTHERS;
        const newestFirst = (one: List, other: List) =>
          String(other.lastUpdateDate ?? '').localeCompare(String(one.lastUpdateDate ?? ''));
        const found = reply?.lists?.filter(isShown);
        if (found?.some(isShort)) onShortLists();
        done(
          error,
          found && {
            rows: found
              .filter((list) => !isShort(list))
              .sort(newestFirst)
              .map((list) => rowOf('Lists', list)),
            next: reply?.next,
          },
        );
      }),
    ),
    Asks: feedOf(`${_id} Asks ${category}`, (from, done) =>
      FeedService.getAsksFeed(_id, from, apiCategory, PAGE_SIZE, (error, reply) => {
        const asks = reply?.asks?.filter((ask: Ask | null) => !!ask?.suggestions && isInCategory(category, ask));
        done(
          error,
          asks && {
            rows: asks.map((ask) => rowOf('Asks', { ...ask, owner: ask.owner ?? _id } as Ask)),
            next: reply?.next,
          },
        );
      }),
    ),
  };
}
