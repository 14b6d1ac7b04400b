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

/** So many of a kind are mixed into a day's stack. */
const MOST = 3;

/** Lists by others that the user may like, newest first. */
export function listCards(world: VisibleWorld, user: UserRecord, category: string): TodayCard[] {
  const fits = (list: ListRecord) =>
    !list.curated &&
    !list.live &&
    list.owner !== user._id &&
    belongs(list.categories, category) &&
    wants(world, user, list);
  return firstOf(world.newestLists(undefined, fits), MOST).map((list) => {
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
export function askCards(world: VisibleWorld, user: UserRecord, category: string): TodayCard[] {
  const fits = (ask: AskRecord) =>
    ask.owner !== user._id && belongs(ask.categories, category) && wants(world, user, ask);
  return firstOf(world.openAsks(undefined, fits), MOST).map((ask) => {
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

/** What is talked about in the user's groups. */
export function discussionCards(world: VisibleWorld, user: UserRecord, category: string): TodayCard[] {
  const fits = (one: DiscussionRecord) =>
    one.owner !== user._id &&
    belongs([one.category], category) &&
    wants(world, user, { ...one, categories: [one.category] });
  return firstOf(world.newestDiscussions(undefined, fits), MOST).map((one) => {
    const view = discussionView(world, one);
    return {
      ...view,
      type: 'discussion',
      reasonType: 'discussion',
      reasonText: `New in **${view.club?.name ?? 'Korvanta'}**`,
    };
  });
}
