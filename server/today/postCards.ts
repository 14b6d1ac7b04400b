import { getShortName } from '@/core/personNames';
import { belongs } from '../catalogue/categories';
import type { AskRecord, DiscussionRecord, ListRecord, UserRecord } from '../data/types';
import { askView } from '../records/asks';
import { discussionView } from '../records/discussions';
import { listView } from '../records/lists';
import { firstOf } from '../records/pages';
import { wants } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';
import type { TodayCard } from './itemCards';
import type { Taste } from './taste';

/** So many of a kind are mixed into a day's stack, the ones most to the user's taste of the newest. */
const MOST = 3;
const NEWEST = 20;

/** A list's card shows the pictures of four titles. */
export const FULL_CARD = 4;

function best<T>(records: Iterable<T>, fitOf: (record: T) => number) {
  const newest = firstOf(records, NEWEST).map((record) => ({ record, fit: fitOf(record) }));
  return newest
    .sort((a, b) => b.fit - a.fit)
    .slice(0, MOST)
    .map(({ record }) => record);
}

/** Lists by others. */
export function listCards(world: VisibleWorld, user: UserRecord, category: string, taste: Taste): TodayCard[] {
  const fits = (list: ListRecord) =>
    !list.curated &&
    !list.live &&
    list.owner !== user._id &&
    list.items.length >= FULL_CARD &&
    belongs(list.categories, category) &&
    wants(world, user, list);
  return best(world.newestLists(undefined, fits), ({ items }) => taste.fitOfAll(items)).map((list): TodayCard => {
    const view = listView(world, list);
    return {
      ...view,
      type: 'list',
      reasonType: 'targetedListCard',
      reasonText: `A list by **${getShortName(view.owner)}**`,
    };
  });
}

/** Open questions that the user could answer. */
export function askCards(world: VisibleWorld, user: UserRecord, category: string, taste: Taste): TodayCard[] {
  const fits = (ask: AskRecord) =>
    ask.owner !== user._id && belongs(ask.categories, category) && wants(world, user, ask);
  const fitOf = ({ _id }: AskRecord) => taste.fitOfAll(world.suggestionsByAsk.get(_id).map(({ item }) => item));
  return best(world.openAsks(undefined, fits), fitOf).map((ask): TodayCard => {
    const view = askView(world, ask);
    return {
      ...view,
      askId: ask._id,
      type: 'ask',
      reasonType: '',
      reasonText: `**${getShortName(view.owner)}** is asking`,
    };
  });
}

/** What is talked about in groups. */
export function discussionCards(world: VisibleWorld, user: UserRecord, category: string, taste: Taste): TodayCard[] {
  const fits = (one: DiscussionRecord) =>
    one.owner !== user._id &&
    belongs([one.category], category) &&
    wants(world, user, { ...one, categories: [one.category] });
  const fitOf = ({ attachment = '' }: DiscussionRecord) => taste.fitOfAll([attachment]);
  return best(world.newestDiscussions(undefined, fits), fitOf).map((one): TodayCard => {
    const view = discussionView(world, one);
    return {
      ...view,
      type: 'discussion',
      reasonType: 'discussion',
      reasonText: `New in **${view.club?.name ?? 'Korvanta'}**`,
    };
  });
}
