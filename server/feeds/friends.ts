import type { FeedComment, Suggestion } from '@/core/types';
import { groupName } from '../catalogue/categories';
import { idFor } from '../data/ids';
import type { CommentRecord, ItemRecord, SuggestionRecord, UserRecord } from '../data/types';
import { askView, suggestionView } from '../records/asks';
import { clubPostView } from '../records/clubPosts';
import { clubOf } from '../records/commentedOn';
import { commentView } from '../records/comments';
import { discussionView } from '../records/discussions';
import { listInFeed } from '../records/lists';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';
import { type Entry, itemSource, posts } from './activity';

const DAYS_OF_A_BUNDLE = 7;
const FEWEST = 2;
const DAY_MS = 86_400_000;
const hasReview = (item: ItemRecord) => Boolean(item.latestInsight && !item.latestInsight.archived);

function grouped<T>(all: T[], keyOf: (one: T) => string) {
  const groups = new Map<string, T[]>();
  for (const one of all) groups.set(keyOf(one), [...(groups.get(keyOf(one)) ?? []), one]);
  return [...groups];
}

/** Titles of one kind that somebody rated in one week without a word: together they are one entry. */
function ratedTogether(world: VisibleWorld, friends: Set<string>): (Entry & { items: string[] })[] {
  const silent = world.items.where(
    (item) => friends.has(item.userId) && Boolean(item.rating) && !hasReview(item) && !item.club,
  );
  const week = (item: ItemRecord) =>
    Math.floor((Date.now() - Date.parse(item.actionDate ?? item.lastUpdateDate)) / (DAYS_OF_A_BUNDLE * DAY_MS));
  return grouped(silent, (item) => `${item.userId}/${groupName(item.categories[0] ?? '')}/${week(item)}`)
    .filter(([, items]) => items.length >= FEWEST)
    .map(([key, items]) => ({
      _id: idFor('bundle', key),
      type: 'bundle',
      subType: 'item',
      date:
        items
          .map((item) => item.actionDate ?? item.lastUpdateDate)
          .sort()
          .at(-1) ?? '',
      owner: items[0]?.userId ?? '',
      categories: items[0]?.categories ?? [],
      items: items.map((item) => item._id),
      show: () => items.map((item) => itemSource(world, item)),
    }));
}

/**
 * What somebody suggested for a question: several titles are one entry. A friend's question stands there itself, until it
 * has sunk below what is new.
 */
function suggested(world: VisibleWorld, friends: Set<string>): Entry[] {
  const source = (one: SuggestionRecord): Suggestion => {
    const ask = world.asks.get(one.parentAsk);
    return { ...suggestionView(world, one), parentAsk: ask && askView(world, ask) };
  };
  const open = world.suggestions.where((one) => {
    const ask = world.asks.get(one.parentAsk);
    if (!ask || !friends.has(one.suggestedBy)) return false;
    return !friends.has(ask.owner) || Date.parse(one.createDate) - Date.parse(ask.createDate) > DAY_MS;
  });
  return grouped(open, (one) => `${one.parentAsk}/${one.suggestedBy}`).flatMap(([key, all]): Entry[] => {
    const [first] = all;
    if (!first) return [];
    const shared = {
      date: all.at(-1)?.createDate ?? '',
      owner: first.suggestedBy,
      categories: world.asks.get(first.parentAsk)?.categories ?? [],
    };
    const bundle = () => all.map((one) => ({ _id: one._id, type: 'suggestion' as const, source: source(one) }));
    return all.length < FEWEST
      ? [{ ...shared, _id: first._id, type: 'suggestion', show: () => source(first) }]
      : [{ ...shared, _id: idFor('bundle', key), type: 'bundle', subType: 'suggestion', show: bundle }];
  });
}

/** The record that a like or a comment is about. */
function subject(world: VisibleWorld, kind: string, id: string) {
  const [item, post, list, discussion] = [
    world.items.get(id),
    world.posts.get(id),
    world.lists.get(id),
    world.discussions.get(id),
  ];
  if (kind === 'item' && item) return itemSource(world, item);
  if (kind === 'post' && post) return clubPostView(world, post);
  if (kind === 'list' && list) return listInFeed(world, list);
  if (kind === 'discussion' && discussion) return discussionView(world, discussion);
  return null;
}

function commented(world: VisibleWorld, comment: CommentRecord): FeedComment {
  const parent = comment.commentType === 'reply' ? world.comments.get(comment.on) : undefined;
  return {
    ...commentView(world, comment),
    commentSourceUser: card(world, comment.author),
    commentedOnObject: parent ? commented(world, parent) : subject(world, comment.commentType, comment.on),
  };
}

/** A like has no date of its own; the message that told of it has. */
function liked(world: VisibleWorld, friends: Set<string>): Entry[] {
  return world.likes
    .where(({ sourceUser }) => friends.has(sourceUser))
    .flatMap((message) => {
      const [kind = '', id = ''] = String(message.about).split('/');
      const record = world.items.get(id) ?? world.posts.get(id) ?? world.lists.get(id) ?? world.discussions.get(id);
      if (!record?.likes.includes(message.sourceUser)) return [];
      const show = () => ({
        likeType: kind,
        likeOn: subject(world, kind, id),
        sourceUser: card(world, message.sourceUser),
      });
      const categories =
        'categories' in record
          ? record.categories
          : 'category' in record
            ? [record.category]
            : (world.titleIn(record.item)?.categories ?? []);
      return { _id: message._id, type: 'like', date: message.createDate, owner: message.sourceUser, categories, show };
    });
}

const SHOWN_COMMENTS = ['list', 'item', 'post', 'reply'];

function said(world: VisibleWorld, friends: Set<string>): Entry[] {
  const found = world.comments.where(
    (one) => friends.has(one.author) && !one.archived && !one.isInsight && SHOWN_COMMENTS.includes(one.commentType),
  );
  return found.map((one) => ({
    _id: one._id,
    type: 'comment',
    date: one.createDate,
    owner: one.author,
    categories: [],
    show: () => ({ ...commented(world, one), club: clubOf(world, one) }),
  }));
}

/** What the people whom the user follows posted, rated, suggested, liked and said. */
export function friendsActivity(world: VisibleWorld, user: UserRecord): Entry[] {
  const friends = new Set(user.following);
  const bundles = ratedTogether(world, friends);
  const bundled = new Set(bundles.flatMap(({ items }) => items));
  return [
    ...posts(world).filter((entry) => friends.has(entry.owner) && !bundled.has(entry._id)),
    ...bundles,
    ...suggested(world, friends),
    ...liked(world, friends),
    ...said(world, friends),
  ];
}
