import { FeedService } from '@/api/FeedService';
import { PagedFeed, type Page } from '@/core/PagedFeed';
import type { Ask, Cursors, Done, FeedEntry, List, User } from '@/core/types';

/** One thing on a profile, and the tab in which it stands. */
export interface Row {
  key: string;
  tab: TabName;
  /** Of an entry of the activity: "item", "list", "post" or "discussion". */
  type?: string;
  subType?: string;
  record: object;
}

export type TabName = 'Activity' | 'Recs' | 'Lists' | 'Asks' | 'Vesk';

const PAGE = 10;
/** Lists of anything else have no place on a profile. */
const SHOWN = ['Shows', 'Movies', 'Books', 'Podcasts'];
/** Somebody else's list is worth a look from so many titles on. */
const WORTHWHILE = 4;

const rowOf = (tab: TabName, record: { _id?: string }, id = record._id): Row => ({ key: `${tab} ${id}`, tab, record });

const entryRow = ({ _id, type, subType, source, entry }: FeedEntry): Row[] => {
  const record = (type === 'discussion' ? (entry ?? source) : source) as { _id?: string } | null | undefined;
  return record
    ? [{ ...rowOf('Activity', record, record._id ?? _id), type, subType: subType as string | undefined }]
    : [];
};

const feed = <Cursor = string>(load: (cursor: Cursor | undefined, done: Done<Page<Row, Cursor>>) => void) =>
  new PagedFeed<Row, Cursor>({ load, keyOf: ({ key }) => key });

/** What somebody has posted, likes, has put together and has asked: a list in pages for each tab. */
export const profileFeeds = ({ _id }: User, isOwn: boolean) => ({
  Activity: feed<Cursors>((from, done) =>
    FeedService.getPersonalFeed(_id, PAGE, from?.listsBefore as string, from?.itemsBefore as string, (error, reply) =>
      done(error, reply?.feed && { rows: reply.feed.flatMap(entryRow), next: reply.feed.length ? reply.next : null }),
    ),
  ),
  Recs: feed((from, done) =>
    FeedService.getRecommendedFeed(_id, from, null, (error, reply) =>
      done(
        error,
        reply?.feed && {
          rows: reply.feed.map((item) => rowOf('Recs', item, String(item.thirdPartyId ?? item._id))),
          next: reply.feed.length ? reply.nextFeedBefore : null,
        },
      ),
    ),
  ),
  Lists: feed((from, done) =>
    FeedService.getListsFeed(_id, from, null, (error, reply) => {
      const isShown = ({ categories, items, owner }: List) =>
        !!items && !!owner && SHOWN.includes(categories?.[0] ?? '') && (isOwn || items.length >= WORTHWHILE);
      done(
        error,
        reply?.lists && { rows: reply.lists.filter(isShown).map((list) => rowOf('Lists', list)), next: reply.next },
      );
    }),
  ),
  Asks: feed((from, done) =>
    FeedService.getAsksFeed(_id, from, null, PAGE, (error, reply) => {
      const asks = reply?.asks?.filter(({ suggestions }: Ask) => !!suggestions);
      done(
        error,
        asks && {
          rows: asks.map((ask) => rowOf('Asks', { ...ask, owner: ask.owner ?? _id } as Ask)),
          next: reply?.next,
        },
      );
    }),
  ),
});
