import { catalogue } from '../catalogue/catalogue';
import { belongs } from '../catalogue/categories';
import type { ClubRecord } from '../data/types';
import { activity, type Entry, ofCategory, posts, shown } from '../feeds/activity';
import { betweenFriends } from '../feeds/betweenFriends';
import { friendsActivity } from '../feeds/friends';
import { type Call, me, type Routes, self } from '../http/Call';
import { count, texts } from '../http/read';
import { asksOf } from '../records/asks';
import { clubView } from '../records/clubs';
import { itemsOf, postView } from '../records/items';
import { listView } from '../records/lists';
import { messageView } from '../records/messages';
import { page } from '../records/pages';
import { wants } from '../records/preferences';
import { checkLook, findUser } from '../records/users';
import { COMPANION, KORVANTA } from '../seed/official';

/** The accounts of those who make the app. */
const OFFICIAL = [KORVANTA, COMPANION];

const CURSORS = [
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
const COMMUNITY_CURSORS = ['itemsBefore', 'postsBefore', 'listsBefore', 'asksBefore', 'discussionsBefore'];

/** All kinds are sorted into one row, so one date serves as the cursor of each of them. */
const cursors = (names: string[], date: string | null) =>
  date ? Object.fromEntries(names.map((name) => [name, date])) : {};

/** Whether the user wants an entry is asked only until the page is full. */
const feedPage = (call: Call, entries: Entry[], cursor: unknown, size: unknown, usual?: number) => {
  const test = (entry: Entry) => wants(call.visible, me(call), entry);
  const { rows, next } = page(entries, ({ date }) => date, cursor, size, usual, test);
  return { feed: rows.map(shown), next };
};

/** The person whose profile is open, if the user may see it. */
function owner(call: Call) {
  const found = findUser(call.visible, call.params.userId ?? '');
  checkLook(me(call), found);
  return found;
}

function ownEntries(call: Call) {
  const { _id } = owner(call);
  return activity(call.visible, me(call)).filter((entry) => entry.owner === _id);
}

const itemFeed = (state: 'bookmarked' | 'recommended') => (call: Call) => {
  const found = itemsOf(call.visible, owner(call)._id).filter(
    (item) => item[state] && belongs(item.categories, call.query.category),
  );
  const { rows, next } = page(found, (item) => item.lastUpdateDate, call.query.feedBefore, 20, 20);
  return {
    feed: rows.map((item) => postView(call.visible, item)),
    nextFeedBefore: next ?? rows.at(-1)?.lastUpdateDate ?? null,
  };
};

const picks = (category = '', genres: string[] = []) => {
  const first = genres.flatMap((genre) => catalogue.tagged(genre, category));
  return [...new Set([...first, ...catalogue.in(category)])].slice(0, 60);
};

/** What people have been doing, on the tabs and on their profiles. */
export const feeds: Routes = {
  'GET friendsFeed': (call) => {
    const user = self(call);
    const number = Number(call.query.page) || 1;
    const others = betweenFriends(call.visible, user, number);
    const size = count(call.query.max, 10) - others.length;
    const { feed, next } = feedPage(call, friendsActivity(call.visible, user), call.query.itemsBefore, size);
    // Who has no friends here yet is led to some.
    if (number === 1 && feed.length === 0) {
      const people = others.filter(({ entry }) => entry.source).map(({ entry }) => entry);
      return { feed: [{ _id: 'empty', type: 'empty' }, ...people], next: null };
    }
    for (const { at, entry } of others) feed.splice(at, 0, entry);
    return { feed, next: next ? { page: number + 1, ...cursors(CURSORS, next) } : null };
  },
  'GET communityFeedPath': (call) => {
    const entries = ofCategory(posts(call.visible), call.params.category);
    const { feed, next } = feedPage(call, entries, call.query.itemsBefore, 10);
    // An advertiser's card stands among the first posts.
    if (!call.query.itemsBefore && feed.length > 6) feed.splice(6, 0, { _id: 'adView', type: 'adView' });
    return { feed: { feed, next: cursors(COMMUNITY_CURSORS, next) } };
  },
  'GET communityJoinGroupPath': (call) => {
    const { _id } = me(call);
    const open = call.visible.clubs.where(
      (club) =>
        !club.archived &&
        belongs([club.category], call.params.category) &&
        club.invited.some(({ user }) => user === _id) &&
        !club.members.includes(_id),
    );
    const by = (club: ClubRecord) => club.invited.find(({ user }) => user === _id)?.by;
    return { groups: open.map((club) => ({ club: clubView(call.visible, club, false), invitedBy: by(club) })) };
  },
  'GET discoveryFeeds': (call) => feedPage(call, posts(call.visible), call.query.itemsBefore, call.query.max, 20),
  'POST discoverByCategoryFeed': (call) => {
    const wanted = texts(call.body.categories);
    const entries = posts(call.visible).filter(
      (entry) => wanted.length === 0 || wanted.some((category) => belongs(entry.categories, category)),
    );
    return feedPage(call, entries, '', 20);
  },
  'GET personalFeed': (call) => {
    const { feed, next } = feedPage(
      call,
      ownEntries(call).filter((entry) => entry.type !== 'ask'),
      call.query.itemsBefore,
      call.query.max,
    );
    const date = next ?? new Date(0).toISOString();
    return { feed, next: { listsBefore: date, itemsBefore: date }, isKVProfile: OFFICIAL.includes(owner(call)._id) };
  },
  'GET bookmarkedFeed': itemFeed('bookmarked'),
  'GET recommendedFeed': itemFeed('recommended'),
  'GET bookmarkedCount': (call) => ({
    count: itemsOf(call.visible, owner(call)._id).filter((item) => item.bookmarked).length,
  }),
  'GET postsCount': (call) => ({ count: ownEntries(call).length }),
  'GET listsFeed': (call) => {
    const lists = call.visible.listsByOwner
      .get(owner(call)._id)
      .filter((one) => belongs(one.categories, call.query.category));
    const { rows, next } = page(lists, (one) => one.lastUpdateDate, call.query.before, call.query.ps);
    return { lists: rows.map((one) => listView(call.visible, one)), next };
  },
  'GET asksFeed': (call) => {
    const asks = asksOf(call.visible, owner(call)._id).filter((ask) => belongs(ask.categories, call.query.category));
    const { rows, next } = page(asks, (ask) => ask.createDate, call.query.before, call.query.ps);
    return { asks: rows, next };
  },

  'GET inboxPath': (call) => {
    const own = call.visible.messagesByReader.get(self(call)._id);
    const { rows, next } = page(own, (message) => message.lastUpdateDate, call.query.feedBefore, 20, 20);
    return {
      messages: rows.map((message) => messageView(call.visible, message)),
      nextFeedBefore: next ?? rows.at(-1)?.lastUpdateDate ?? null,
    };
  },

  'GET pick5Items': ({ params }) => ({ feed: picks(params.category) }),
  'POST pick5ItemsWithPassedGenres': ({ params, body }) => ({
    feed: picks(params.category, texts(body.genre)),
  }),
};
