import type { FeedComment, Suggestion } from '@/core/types';
import { idFor } from '../data/ids';
import type { AskRecord, CommentRecord, ItemRecord, MessageRecord, SuggestionRecord, UserRecord } from '../data/types';
import { askView, suggestionView } from '../records/asks';
import { clubPostView } from '../records/clubPosts';
import { commentView } from '../records/comments';
import { discussionView } from '../records/discussions';
import { actionDateOf } from '../records/items';
import { hasReview, isActedOn } from '../records/itemState';
import { listInFeed } from '../records/lists';
import { preferencesOf, wants } from '../records/preferences';
import { card } from '../records/users';
import type { VisibleWorld } from '../records/visible';
import {
  type Entry,
  entryOf,
  groupPostOf,
  isPost,
  itemEntry,
  itemSource,
  markedTogether,
  merged,
  MIN_BUNDLE_SIZE,
  posts,
} from './activity';

const DAY_MS = 86_400_000;

type Subject = Parameters<typeof wants>[2];

/**
 * Whether to show friends' activity on a record. False if the user has hidden the record, or muted its owner or
 * category.
 */
const wantsSubject = (world: VisibleWorld, user: UserRecord, subject: Subject) =>
  !preferencesOf(user).hiddenPosts.includes(subject._id) && wants(world, user, subject);

/** Yields the items that friends have rated, reviewed or recommended, some of them in bundles. */
function* rated(world: VisibleWorld, before: string, friends: Set<string>): Generator<Entry> {
  const known = new Map<string, ReturnType<typeof markedTogether>>();
  const seen = new Set<object>();
  const test = (item: ItemRecord) => Boolean(item.rating) && !groupPostOf(world, item);
  for (const item of world.newestItems(before, ({ userId }) => friends.has(userId))) {
    const { userId: owner, categories } = item;
    const bundles = known.get(owner) ?? markedTogether(world, owner, test);
    known.set(owner, bundles);
    const bundle = bundles.get(item._id);
    if (!bundle) {
      if (isPost(world, item)) yield itemEntry(world, item);
      continue;
    }
    const { key, items } = bundle;
    if (seen.has(items)) continue;
    seen.add(items);
    const date = actionDateOf(items[0]!);
    // A bundle is displayed at the date of its newest item. If that item was on an earlier page, so was the bundle.
    if (date >= before) continue;
    const show = () => items.map((one) => itemSource(world, one));
    yield { _id: idFor('bundle', key), type: 'bundle', subType: 'item', date, owner, categories, show };
  }
}

/**
 * Yields suggestions for asks, combining those by one user for the same ask. Leaves out suggestions made within a day
 * of a friend's ask, because the ask itself is in the feed.
 */
function* suggested(world: VisibleWorld, user: UserRecord, before: string, friends: Set<string>): Generator<Entry> {
  const source = (one: SuggestionRecord): Suggestion => {
    const ask = world.asks.get(one.parentAsk);
    return { ...suggestionView(world, one), parentAsk: ask && askView(world, ask) };
  };
  const isNews = (one: SuggestionRecord, ask: AskRecord) =>
    !friends.has(ask.owner) || Date.parse(one.createDate) - Date.parse(ask.createDate) > DAY_MS;
  for (const latest of world.newestSuggestions(before, (one) => friends.has(one.suggestedBy))) {
    const { parentAsk, suggestedBy: owner, createDate: date } = latest;
    const ask = world.asks.get(parentAsk);
    if (!ask || !isNews(latest, ask) || !wantsSubject(world, user, ask)) continue;
    const all = world.suggestionsByAsk.get(parentAsk).filter((one) => one.suggestedBy === owner && isNews(one, ask));
    if (all.at(-1)?._id !== latest._id) continue;
    const shared = { date, owner, categories: ask.categories };
    // The card has room for about three titles. Start with the newest one, which is why the card is in the feed again.
    const bundle = () =>
      [...all].reverse().map((one) => ({ _id: one._id, type: 'suggestion' as const, source: source(one) }));
    yield all.length < MIN_BUNDLE_SIZE
      ? { ...shared, _id: latest._id, type: 'suggestion', show: () => source(latest) }
      : {
          ...shared,
          _id: idFor('bundle', `${parentAsk}/${owner}`),
          type: 'bundle',
          subType: 'suggestion',
          show: bundle,
        };
  }
}

/**
 * Returns the data for checking a liked or commented-on record against the user's preferences, or undefined if it was
 * deleted.
 */
function subjectOf(world: VisibleWorld, id: string): Subject | undefined {
  const item = world.items.get(id);
  if (item) {
    // Deleting a post clears the state and review of its item, but keeps the item's record.
    const isDeleted = world.isPostDeleted(item) || !(isActedOn(item) || hasReview(item));
    return isDeleted ? undefined : { _id: id, owner: item.userId, categories: item.categories };
  }
  const post = world.posts.get(id);
  if (post) return { _id: id, owner: post.owner, categories: world.titleIn(post.item)?.categories ?? [] };
  const discussion = world.discussions.get(id);
  return discussion ? { _id: id, owner: discussion.owner, categories: [discussion.category] } : world.lists.get(id);
}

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

/**
 * Whether a friend wrote the post less than a day before the date, or has changed it since. Likes of it and comments on
 * it are then left out, because the post itself is in the feed.
 */
function isFresh(world: VisibleWorld, friends: Set<string>, id: string, date: string) {
  const post = entryOf(world, id);
  return !!post && friends.has(post.owner) && Date.parse(date) - Date.parse(post.date) < DAY_MS;
}

const SHOWN_COMMENTS = ['list', 'item', 'post', 'reply'];

const isShownComment = (friends: Set<string>) => (one: CommentRecord) =>
  friends.has(one.author) && SHOWN_COMMENTS.includes(one.commentType);

/** Whether the feed also shows a comment on the record that the same friend wrote within a day of liking it. */
function isCommentedToo(
  world: VisibleWorld,
  friends: Set<string>,
  id: string,
  { sourceUser, createDate }: MessageRecord,
) {
  const comments = world.commentsBySubject.get(id, ({ listId }) => !listId);
  const [latest] = [...comments, ...comments.flatMap(({ _id }) => world.commentsBySubject.get(_id))]
    .filter((one) => !one.archived && !one.isInsight && isShownComment(friends)(one))
    .sort((one, other) => other.createDate.localeCompare(one.createDate));
  if (latest?.author !== sourceUser || isFresh(world, friends, id, latest.createDate)) return false;
  return Math.abs(Date.parse(latest.createDate) - Date.parse(createDate)) < DAY_MS;
}

/**
 * Yields the latest like by a friend for each record. A like has no date of its own, so it gets the date of the inbox
 * message about it.
 */
function* liked(world: VisibleWorld, user: UserRecord, before: string, friends: Set<string>): Generator<Entry> {
  const seen = new Set<string>();
  // Start with the newest like, not at `before`, to know what the earlier pages have shown.
  for (const message of world.newestLikes(undefined, ({ sourceUser }) => friends.has(sourceUser))) {
    const [kind = '', id = ''] = String(message.about).split('/');
    const record = world.items.get(id) ?? world.posts.get(id) ?? world.lists.get(id) ?? world.discussions.get(id);
    const about = subjectOf(world, id);
    if (seen.has(id) || !about || !record?.likes.includes(message.sourceUser)) continue;
    if (!wantsSubject(world, user, about)) continue;
    seen.add(id);
    if (message.createDate >= before || isFresh(world, friends, id, message.createDate)) continue;
    if (isCommentedToo(world, friends, id, message)) continue;
    const show = () => ({
      likeType: kind,
      likeOn: subject(world, kind, id),
      sourceUser: card(world, message.sourceUser),
    });
    const { categories } = about;
    yield { _id: message._id, type: 'like', date: message.createDate, owner: message.sourceUser, categories, show };
  }
}

/** Yields the latest comment or reply by a friend for each record, so that a conversation doesn't fill the feed. */
function* commentEntries(
  world: VisibleWorld,
  user: UserRecord,
  before: string,
  friends: Set<string>,
): Generator<Entry> {
  const seen = new Set<string>();
  for (const one of world.newestComments(undefined, isShownComment(friends))) {
    const parent = one.commentType === 'reply' ? world.comments.get(one.on) : undefined;
    const { on, listId } = parent ?? one;
    // Comments on items in a list are displayed only in that list.
    const about = listId ? undefined : subjectOf(world, on);
    if (seen.has(on) || !about || !wantsSubject(world, user, about)) continue;
    seen.add(on);
    if (one.createDate >= before || isFresh(world, friends, on, one.createDate)) continue;
    const show = () => commented(world, one);
    const { categories } = about;
    yield { _id: one._id, type: 'comment', date: one.createDate, owner: one.author, categories, show };
  }
}

export function friendsActivity(world: VisibleWorld, user: UserRecord, before: string) {
  const { mutedUsers } = preferencesOf(user);
  const friends = new Set(user.following.filter((id) => !mutedUsers.includes(id)));
  return merged([
    posts(world, before, friends, rated(world, before, friends)),
    suggested(world, user, before, friends),
    liked(world, user, before, friends),
    commentEntries(world, user, before, friends),
  ]);
}
