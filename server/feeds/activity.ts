import type { FeedEntry, PlacedEntry } from '@/core/types';
import { belongs } from '../catalogue/categories';
import type { ItemRecord, UserRecord } from '../data/types';
import { askView } from '../records/asks';
import { clubPostView } from '../records/clubPosts';
import { threadOf } from '../records/comments';
import { discussionView } from '../records/discussions';
import { isActedOn, postView } from '../records/items';
import { listInFeed } from '../records/lists';
import { wants } from '../records/preferences';
import type { VisibleWorld } from '../records/visible';

/** The kinds of entries. `show` builds the record that is shown; only the page's entries need it. */
type Kind<E = Exclude<FeedEntry, PlacedEntry>> = E extends {
  type: infer Type;
  subType?: infer SubType;
  source: infer Source;
}
  ? { type: Type; subType?: SubType; show(): Source }
  : never;
export type Entry = Kind & {
  _id: string;
  date: string;
  owner: string;
  categories: string[];
  club?: string;
};

/** A post of an item with its review, if there is one, and what others say, as feeds show it. */
export const itemSource = (world: VisibleWorld, item: ItemRecord) => ({
  ...postView(world, item),
  comments: threadOf(world, 'item', item._id),
});

/** Everything that people posted and the viewer may see, unsorted. */
export function posts(world: VisibleWorld): Entry[] {
  const inGroups = world.posts.all().map((post): Entry => ({
    _id: post._id,
    type: 'item',
    subType: 'post',
    club: post.club,
    date: post.lastUpdateDate,
    owner: post.owner,
    categories: world.titleIn(post.item)?.categories ?? [],
    show: () => clubPostView(world, post),
  }));
  // What everybody can read in a group needs not stand in a feed twice.
  const shared = new Set(world.posts.where(({ club }) => !world.clubs.get(club)?.isPrivate).map(({ item }) => item));
  // Whoever only picked a title during the set-up has not told anybody of having seen it.
  const items = world.items
    .where((item) => isActedOn(item) && (Boolean(item.recommended && item.doneIt) || Boolean(item.latestInsight)))
    .filter((item) => !shared.has(item._id))
    .map((item): Entry => ({
      _id: item._id,
      type: 'item',
      club: item.club,
      date: item.actionDate ?? item.lastUpdateDate,
      owner: item.userId,
      categories: item.categories,
      show: () => itemSource(world, item),
    }));
  const lists = world.lists
    .where((list) => !list.curated && list.items.length > 0)
    .map((list): Entry => ({
      _id: list._id,
      type: 'list',
      date: list.lastUpdateDate,
      owner: list.owner,
      categories: list.categories,
      club: list.club,
      show: () => listInFeed(world, list),
    }));
  const asks = world.asks.all().map((ask): Entry => ({
    _id: ask._id,
    type: 'ask',
    date: ask.createDate,
    owner: ask.owner,
    categories: ask.categories,
    club: ask.club,
    show: () => askView(world, ask),
  }));
  const discussions = world.discussions.all().map((one): Entry => ({
    _id: one._id,
    type: 'discussion',
    date: one.createDate,
    owner: one.owner,
    categories: [one.category],
    club: one.club,
    show: () => discussionView(world, one),
  }));
  return [...inGroups, ...items, ...lists, ...asks, ...discussions];
}

/** Everything that people posted and the viewer may see and wants to, unsorted. */
export const activity = (world: VisibleWorld, user: UserRecord) =>
  posts(world).filter((entry) => wants(world, user, entry));

/** A page's entry. Some screens read the record as `source`, others as `entry`. */
export function shown({ _id, type, subType, show }: Entry) {
  const record = show();
  return { _id, type, ...(subType && { subType }), source: record, entry: record } as FeedEntry;
}

export const ofCategory = (entries: Entry[], category?: string) =>
  entries.filter((entry) => belongs(entry.categories, category));
