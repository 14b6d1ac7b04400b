import { getShortName } from '@/core/personNames';
import { belongs } from '../catalog/categories';
import type { AskRecord, DiscussionRecord, ListRecord, UserRecord } from '../data/types';
import { askView } from '../records/asks';
import { discussionView } from '../records/discussions';
import { listView } from '../records/lists';
import { firstOf } from '../records/pages';
import { wants } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';
import type { TodayCard } from './itemCards';
import { freshness, mayReturn } from './seen';
import type { Taste } from './taste';

/** Maximum number of posts of each kind (lists, asks and discussions) in a day's stack. */
const MAX_POSTS_PER_KIND = 3;
/** Only this many of the newest posts of each kind are considered for a day's stack. */
const CANDIDATES_PER_KIND = 20;

export const POSTERS_PER_CARD = 4;

interface Post {
  card: TodayCard;
  fit: number;
}

/** Minimum score of the posts among the first cards, as a fraction of the best title's score. */
const MIN_FIT = 0.5;
/** The app displays older asks as closed, except those in private groups. */
const MAX_ASK_AGE_MS = 7 * 24 * 3_600_000;
/** Score bonus for asks that mention one of the user's genres. */
const NAMED_GENRE_BONUS = 2;

function best<T extends { _id: string }>(
  user: UserRecord,
  records: Iterable<T>,
  fitOf: (record: T) => number,
  cardOf: (record: T) => TodayCard,
): Post[] {
  const fresh = freshness(user);
  const newest = firstOf(records, CANDIDATES_PER_KIND, mayReturn(user)).map((record) => ({
    record,
    fit: fresh(record._id, fitOf(record)),
  }));
  newest.sort((a, b) => b.fit - a.fit);
  return newest.slice(0, MAX_POSTS_PER_KIND).map(({ record, fit }) => ({ card: cardOf(record), fit }));
}

function listCards(world: VisibleWorld, user: UserRecord, category: string, taste: Taste) {
  const fits = (list: ListRecord) =>
    !list.curated &&
    !list.live &&
    list.owner !== user._id &&
    !list.followers.includes(user._id) &&
    list.items.length >= POSTERS_PER_CARD &&
    belongs(list.categories, category) &&
    wants(world, user, list);
  const cardOf = (list: ListRecord): TodayCard => {
    const view = listView(world, list);
    const reasonText = `A list by **${getShortName(view.owner)}**`;
    return { ...view, type: 'list', reasonType: 'targetedListCard', reasonText };
  };
  return best(user, world.newestLists(undefined, fits), ({ items }) => taste.fitOfAll(items), cardOf);
}

function askCards(world: VisibleWorld, user: UserRecord, category: string, taste: Taste) {
  const isAnswered = ({ _id }: AskRecord) =>
    world.suggestionsByAsk.get(_id, ({ likes }) => likes.includes(user._id)).length > 0;
  const isConversation = ({ club }: AskRecord) => !!world.clubs.get(club ?? '')?.isPrivate;
  const hasReplied = (ask: AskRecord) =>
    isConversation(ask) && world.commentsBySubject.get(ask._id, ({ author }) => author === user._id).length > 0;
  const isLive = (ask: AskRecord) => Date.now() - Date.parse(ask.createDate) < MAX_ASK_AGE_MS || isConversation(ask);
  const fits = (ask: AskRecord) =>
    ask.owner !== user._id &&
    isLive(ask) &&
    belongs(ask.categories, category) &&
    wants(world, user, ask) &&
    !isAnswered(ask) &&
    !hasReplied(ask);
  const fitOf = ({ _id, askText, categories }: AskRecord) =>
    taste.fitOfAll(world.suggestionsByAsk.get(_id).map(({ item }) => item)) +
    (taste.isNamedIn(askText, categories[0]) ? NAMED_GENRE_BONUS : 0);
  const cardOf = (ask: AskRecord): TodayCard => {
    const view = askView(world, ask);
    const reasonText = `**${getShortName(view.owner)}** is asking`;
    return { ...view, askId: ask._id, type: 'ask', reasonType: '', reasonText };
  };
  return best(user, world.openAsks(undefined, fits), fitOf, cardOf);
}

function discussionCards(world: VisibleWorld, user: UserRecord, category: string, taste: Taste) {
  const hasJoined = ({ _id }: DiscussionRecord) =>
    world.commentsBySubject.get(_id, ({ author }) => author === user._id).length > 0;
  const fits = (one: DiscussionRecord) =>
    one.owner !== user._id &&
    belongs([one.category], category) &&
    wants(world, user, { ...one, categories: [one.category] }) &&
    !hasJoined(one);
  const fitOf = ({ attachment = '' }: DiscussionRecord) => taste.fitOfAll([attachment]);
  const cardOf = (one: DiscussionRecord): TodayCard => {
    const view = discussionView(world, one);
    const reasonText = `New in **${view.club?.name ?? 'Korvanta'}**`;
    return { ...view, type: 'discussion', reasonType: 'discussion', reasonText };
  };
  return best(user, world.newestDiscussions(undefined, fits), fitOf, cardOf);
}

/**
 * Returns cards for posts by other users: `first` contains up to three good matches, `later` the rest. `standard` is
 * the highest score among the day's titles.
 */
export function postCards(world: VisibleWorld, user: UserRecord, category: string, taste: Taste, standard: number) {
  const kinds = [listCards, askCards, discussionCards].map((make) => make(world, user, category, taste));
  const posts = Array.from({ length: MAX_POSTS_PER_KIND }, (_, at) => kinds.flatMap((cards) => cards[at] ?? [])).flat();
  const first = posts.filter(({ fit }) => fit >= MIN_FIT * standard).slice(0, kinds.length);
  const cardsOf = (some: Post[]) => some.map(({ card }) => card);
  return { first: cardsOf(first), later: cardsOf(posts.filter((post) => !first.includes(post))) };
}
