import { belongs } from '../catalogue/categories';
import type { UserRecord } from '../data/types';
import { askView } from '../records/asks';
import { discussionView } from '../records/discussions';
import { listView, newestFirst } from '../records/lists';
import { wants } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';
import type { TodayCard } from './itemCards';

/** Lists by others that the user may like, newest first. */
export function listCards(world: VisibleWorld, user: UserRecord, category: string): TodayCard[] {
  const lists = world.lists.where(
    (list) => !list.curated && !list.live && list.owner !== user._id && belongs(list.categories, category),
  );
  return newestFirst(lists.filter((list) => wants(world, user, list))).map((list) => {
    const view = listView(world, list);
    return {
      ...view,
      type: 'list',
      reasonType: 'targetedListCard',
      reasonText: `A list by **${view.owner.firstName}**`,
    };
  });
}

/** Open questions that the user could answer. */
export function askCards(world: VisibleWorld, user: UserRecord, category: string): TodayCard[] {
  const asks = world.asks.where((ask) => ask.open && ask.owner !== user._id && belongs(ask.categories, category));
  return newestFirst(asks.filter((ask) => wants(world, user, ask))).map((ask) => {
    const view = askView(world, ask);
    return {
      ...view,
      askId: ask._id,
      type: 'ask',
      reasonType: '',
      reasonText: `**${view.owner.firstName}** is asking`,
    };
  });
}

/** What is talked about in the user's groups. */
export function discussionCards(world: VisibleWorld, user: UserRecord, category: string): TodayCard[] {
  const open = world.discussions.where((one) => one.owner !== user._id && belongs([one.category], category));
  return newestFirst(open.filter((one) => wants(world, user, { ...one, categories: [one.category] }))).map((one) => {
    const view = discussionView(world, one);
    return {
      ...view,
      type: 'discussion',
      reasonType: 'discussion',
      reasonText: `New in **${view.club?.name ?? 'Korvanta'}**`,
    };
  });
}
