import type { Cursors, FeedEntry } from '@/core/types';
import { alternate } from '../catalog/alternate';
import { catalog } from '../catalog/catalog';
import { belongs, categoriesOf } from '../catalog/categories';
import { isOfGenre } from '../catalog/genres';
import type { CatalogItem, ClubRecord } from '../data/types';
import { type Entry, posts, postsBy, shown } from '../feeds/activity';
import { betweenFriends } from '../feeds/betweenFriends';
import { friendsActivity } from '../feeds/friends';
import { type Call, me, self, type CallToAny } from '../http/Call';
import { family } from '../http/family';
import { before, count, texts } from '../http/read';
import { askView, asksOf } from '../records/asks';
import { clubView } from '../records/clubs';
import { actionDateOf, itemsOf, postView } from '../records/items';
import { isListedFor, listView } from '../records/lists';
import { INBOX_PAGE, loadedMessages, messageView } from '../records/messages';
import { firstPage, page } from '../records/pages';
import { wants, wantsOnPage } from '../records/preferences';
import { checkLook, findUser } from '../records/users';
import { COMPANION, KORVANTA } from '../seed/official';

/**
 * The first feed entry if the user's friends haven't posted anything. It comes before suggestions of people to follow.
 */
const NOBODY: FeedEntry = { _id: 'empty', type: 'empty' };

/** Accounts of the app's makers. */
const OFFICIAL = [KORVANTA, COMPANION];

const CURSORS: (keyof Cursors)[] = [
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
const COMMUNITY_CURSORS: (keyof Cursors)[] = [
  'itemsBefore',
  'postsBefore',
  'listsBefore',
  'asksBefore',
  'discussionsBefore',
];

/** Returns the same cursor for every kind of post, because the feeds mix them. */
const cursors = (names: (keyof Cursors)[], date: string | null): Cursors =>
  date ? Object.fromEntries(names.map((name) => [name, date])) : {};

/** Returns a page of entries that are sorted newest first. Leaves out what the user has hidden or muted. */
function feedPage(call: Call, entries: Iterable<Entry>, size: unknown, usual = 10, categories: string[] = []) {
  const fits = (entry: Entry) =>
    (!categories.length || categories.some((one) => belongs(entry.categories, one))) &&
    wants(call.visible, me(call), entry);
  const { rows, next } = firstPage(entries, ({ date }) => date, size, usual, fits);
  return { feed: rows.map(shown), next };
}

/** Returns the owner of the requested profile. Throws if the signed-in user can't see their activity. */
function owner(call: Call) {
  const found = findUser(call.visible, call.params.userId ?? '');
  checkLook(me(call), found);
  return found;
}

function ownEntries(call: Call) {
  return postsBy(call.visible, me(call), owner(call)._id);
}

const itemFeed =
  (state: 'bookmarked' | 'recommended') => (call: CallToAny<'GET bookmarkedFeed' | 'GET recommendedFeed'>) => {
    const found = itemsOf(call.visible, owner(call)._id).filter(
      (item) => item[state] && belongs(item.categories, call.query.category),
    );
    const { rows, next } = page(found, actionDateOf, call.query.feedBefore, undefined, INBOX_PAGE);
    return {
      feed: rows.map((item) => postView(call.visible, item)),
      nextFeedBefore: next ?? (rows.length ? actionDateOf(rows.at(-1)!) : null),
    };
  };

const MAX_PICKS = 60;

/**
 * Returns titles to pick from during onboarding. Alternates between the chosen genres, and within each genre between
 * movies and shows, starting with titles that belong to several of the genres.
 */
function picks(category = '', genres: string[] = []) {
  const kinds = categoriesOf(category).map((kind) => catalog.in(kind));
  const fitOf = new Map(kinds.flat().map((title) => [title, genres.filter((genre) => isOfGenre(title, genre)).length]));
  const ofGenre = (genre: string) => (titles: CatalogItem[]) =>
    titles.filter((title) => isOfGenre(title, genre)).sort((a, b) => fitOf.get(b)! - fitOf.get(a)!);
  const byGenre = genres.map((genre) => alternate(kinds.map(ofGenre(genre))));
  return [...new Set([...alternate(byGenre), ...alternate(kinds)])].slice(0, MAX_PICKS);
}

export const feeds = family({
  'GET friendsFeed': (call) => {
    const user = self(call);
    const number = Number(call.query.page) || 1;
    const others = betweenFriends(call.visible, user, number);
    const size = count(call.query.max, 10) - others.length;
    const { feed, next } = feedPage(call, friendsActivity(call.visible, user, before(call.query.itemsBefore)), size);
    // If there is nothing from friends, suggest people.
    if (number === 1 && feed.length === 0) {
      const people = others.filter(({ entry }) => entry.source).map(({ entry }) => entry);
      return { feed: [NOBODY, ...people], next: null };
    }
    for (const { at, entry } of others) feed.splice(at, 0, entry);
    return { feed, next: next ? { page: number + 1, ...cursors(CURSORS, next) } : null };
  },
  'GET communityFeedPath': (call) => {
    const entries = posts(call.visible, before(call.query.itemsBefore));
    const { feed, next } = feedPage(call, entries, 10, 10, [call.params.category ?? '']);
    if (!call.query.itemsBefore && feed.length > 6) feed.splice(6, 0, { _id: 'adView', type: 'adView' });
    return { feed: { feed, next: cursors(COMMUNITY_CURSORS, next) } };
  },
  'GET communityJoinGroupPath': (call) => {
    const user = me(call);
    const by = ({ invited }: ClubRecord) => invited.find((one) => one.user === user._id)?.by;
    const open = call.visible.clubs.where(
      (club) =>
        !club.archived &&
        belongs([club.category], call.params.category) &&
        !!by(club) &&
        wantsOnPage(call.visible, user, { _id: club._id, owner: by(club) }) &&
        !club.members.includes(user._id),
    );
    return { groups: open.map((club) => ({ club: clubView(call.visible, club, false), invitedBy: by(club) })) };
  },
  'GET discoveryFeeds': (call) => {
    const { feed } = feedPage(call, posts(call.visible, before(call.query.itemsBefore)), call.query.max, 20);
    return { feed };
  },
  'POST discoverByCategoryFeed': (call) => {
    const { feed } = feedPage(call, posts(call.visible, before('')), 20, 20, texts(call.body.categories));
    return { feed };
  },
  'GET personalFeed': (call) => {
    const entries = ownEntries(call).filter((entry) => entry.type !== 'ask');
    const { rows, next } = page(entries, ({ date }) => date, call.query.itemsBefore, call.query.max);
    const date = next ?? new Date(0).toISOString();
    return {
      feed: rows.map(shown),
      next: { listsBefore: date, itemsBefore: date },
      isKVProfile: OFFICIAL.includes(owner(call)._id),
    };
  },
  'GET bookmarkedFeed': itemFeed('bookmarked'),
  'GET recommendedFeed': itemFeed('recommended'),
  'GET bookmarkedCount': (call) => ({
    count: itemsOf(call.visible, owner(call)._id).filter((item) => item.bookmarked).length,
  }),
  'GET postsCount': (call) => ({ count: ownEntries(call).length }),
  'GET listsFeed': (call) => {
    const { category = 'All' } = call.query;
    // Users find all of their own lists here. Those of restaurants, places and web links are on no other page.
    const isAny = category === 'All' && owner(call)._id === call.visible.viewer?._id;
    const lists = call.visible.listsByOwner
      .get(owner(call)._id)
      .filter((one) => (isAny || belongs(one.categories, category)) && isListedFor(call.visible, one));
    const { rows, next } = page(lists, (one) => one.lastUpdateDate, call.query.before, call.query.ps);
    return { lists: rows.map((one) => listView(call.visible, one)), next };
  },
  'GET asksFeed': (call) => {
    const asks = asksOf(call.visible, owner(call)._id).filter((ask) => belongs(ask.categories, call.query.category));
    const { rows, next } = page(asks, (ask) => ask.createDate, call.query.before, call.query.ps);
    return { asks: rows.map((ask) => askView(call.visible, ask)), next };
  },

  'GET inboxPath': (call) => {
    const user = self(call);
    const own = call.visible.messagesByReader.get(user._id);
    const { rows, next } = page(own, (message) => message.lastUpdateDate, call.query.feedBefore, undefined, INBOX_PAGE);
    const [first, last] = [rows[0], rows.at(-1)];
    if (first && last) {
      const { newest = '' } = loadedMessages.get(user) ?? {};
      const isNewer = first.lastUpdateDate > newest;
      loadedMessages.set(user, { newest: isNewer ? first.lastUpdateDate : newest, oldest: last.lastUpdateDate });
    }
    return {
      messages: rows.map((message) => messageView(call.visible, message)),
      nextFeedBefore: next ?? rows.at(-1)?.lastUpdateDate ?? null,
    };
  },

  'GET pick5Items': ({ params }) => ({ feed: picks(params.category) }),
  'POST pick5ItemsWithPassedGenres': ({ params, body }) => ({
    feed: picks(params.category, texts(body.genre)),
  }),
});
