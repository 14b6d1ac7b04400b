import { isDeepStrictEqual } from 'node:util';
import type { CommentSubject, InboxAction, InboxMessage, InboxSubjects, InboxThings } from '@/core/InboxMessage';
import { newId } from '../data/ids';
import type { Commented, CommentRecord, MessageRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import { itemSource } from '../feeds/activity';
import { record, text } from '../http/read';
import { askView, suggestionView } from './asks';
import { clubPostView } from './clubPosts';
import { clubCard } from './clubs';
import { commentView } from './comments';
import { discussionView } from './discussions';
import { eventView } from './events';
import { anyItem } from './items';
import { listView, newestFirst } from './lists';
import { preferencesOf } from './preferences';
import { card } from './users';
import { isBlocked, visibleTo, type VisibleWorld } from './visible';

export const INBOX_PAGE = 20;

type Look<Thing> = (world: VisibleWorld, id: string) => Thing | null;

const with_ =
  <T extends { _id: string }, Thing>(
    table: (world: VisibleWorld) => { get(id: string): T | undefined },
    view: (world: VisibleWorld, record: T) => Thing,
  ): Look<Thing> =>
  (world, id) => {
    const record = table(world).get(id);
    return record ? view(world, record) : null;
  };

const LOOK: { [Name in keyof InboxThings]: Look<InboxThings[Name]> } = {
  user: card,
  club: clubCard,
  item: (world, id) => anyItem(world, id) ?? null,
  /** A user's record of a title with their review. */
  review: with_((world) => world.items, itemSource),
  post: with_((world) => world.posts, clubPostView),
  event: with_((world) => world.events, eventView),
  ask: with_((world) => world.asks, askView),
  list: with_((world) => world.lists, listView),
  comment: with_((world) => world.comments, commentAbout),
  discussion: with_((world) => world.discussions, discussionView),
  note(world, id): InboxThings['note'] | null {
    const note = world.notes.get(id);
    const { title, body } = record(note?.content);
    return note ? { title: text(title), body: text(body) } : null;
  },
  suggestion: with_(
    (world) => world.suggestions,
    (world, one) => ({ ...suggestionView(world, one), parentAsk: LOOK.ask(world, one.parentAsk) }),
  ),
};

const thingOf = (type: Commented) => {
  if (type === 'reply') return 'comment';
  return type === 'listTip' ? 'item' : type;
};

function commentAbout(world: VisibleWorld, comment: CommentRecord): InboxThings['comment'] {
  const subject: CommentSubject | null = LOOK[thingOf(comment.commentType)](world, comment.on);
  return { ...commentView(world, comment), commentedOnObject: subject };
}

function look(world: VisibleWorld, about: string) {
  const [name = '', id = ''] = about.split('/');
  return Object.hasOwn(LOOK, name) ? LOOK[name as keyof InboxThings](world, id) : null;
}

/**
 * Returns the current text of the comment that a message is about, because the comment may have been edited after the
 * message was sent.
 */
const quoteOf = (world: VisibleWorld, about: MessageRecord['about']) =>
  typeof about === 'string' && about.startsWith('comment/')
    ? world.comments.get(about.slice('comment/'.length))?.comment
    : undefined;

export const messageView = (world: VisibleWorld, { about, club, meta, ...message }: MessageRecord): InboxMessage => ({
  ...message,
  additionalContent: quoteOf(world, about) ?? message.additionalContent,
  meta: club || meta ? { ...meta, club: club ? clubCard(world, club) : undefined } : undefined,
  sourceUser: card(world, message.sourceUser),
  targetUser: card(world, message.targetUser),
  sourceObject:
    typeof about === 'string'
      ? look(world, about)
      : Object.fromEntries(Object.entries(about).map(([name, one]) => [name, look(world, one)])),
});

/** The dates of the newest and oldest message that each user has loaded since they last opened the inbox. */
export const loadedMessages = new WeakMap<UserRecord, { newest: string; oldest: string }>();

/** References to the subjects of a message, such as "list/5f1c…". */
type Reference<Subject> = Subject extends string
  ? `${Subject}/${string}`
  : Subject extends null
    ? ''
    : { [Name in keyof Subject]: Reference<Subject[Name]> };
export type Told = {
  [Action in InboxAction]: { action: Action; about: Reference<InboxSubjects[Action]> };
}[InboxAction];
export type News = Told & Pick<MessageRecord, 'additionalContent' | 'club' | 'meta'> & { from: string };

/**
 * Returns the messages since the user last opened the inbox. Older ones may be unread too, if the user hasn't scrolled to
 * them.
 */
export const newMessagesOf = (world: World, { _id, notificationCounter }: UserRecord) =>
  notificationCounter
    ? newestFirst(world.messagesByReader.get(_id, ({ unread }) => unread)).slice(0, notificationCounter)
    : [];

/**
 * Removes an earlier message with the same sender, recipient, action and subject, for example when a like is removed.
 */
export function withdraw(world: World, { from, to, action, about, additionalContent }: News & { to: string }) {
  const isSame = (one: MessageRecord) =>
    one.action === action && one.additionalContent === additionalContent && isDeepStrictEqual(one.about, about);
  const earlier = world.messagesBySenderAndReader.get(`${from} ${to}`, isSame);
  const target = world.users.get(to);
  if (target && earlier.some(({ unread }) => unread))
    target.notificationCounter -= newMessagesOf(world, target).filter((one) => earlier.includes(one)).length;
  for (const { _id } of earlier) world.messages.delete(_id);
}

/**
 * Returns the subject of a mention. For a mention in a comment, this is the post, list or ask that was commented on.
 */
function rootOf(world: World, about: string): string {
  const [kind, id = ''] = about.split('/');
  if (kind === 'suggestion') return `ask/${world.suggestions.get(id)?.parentAsk}`;
  const comment = kind === 'comment' ? world.comments.get(id) : undefined;
  return comment ? rootOf(world, `${thingOf(comment.commentType)}/${comment.on}`) : about;
}

/** Whether the user has muted a message about an earlier mention in the same thread. */
function isMuted(world: World, to: string, { action, about }: Told) {
  if (!action.startsWith('mention.')) return false;
  const muted = world.messagesByReader.get(to, (message) => !!message.muted);
  return muted.some((message) => rootOf(world, String(message.about)) === rootOf(world, String(about)));
}

/**
 * Adds a message to a user's inbox, in place of an earlier one that says the same thing. Skips the user's own
 * actions, subjects that they can't see, muted threads, and senders who are muted, are blocked or have blocked the
 * user.
 */
export function notify(world: World, { from, to, ...news }: News & { to: string }): MessageRecord | undefined {
  const target = world.users.get(to);
  const source = world.users.get(from);
  if (!target || from === to || preferencesOf(target).mutedUsers.includes(from)) return undefined;
  if ((source && isBlocked(source, target)) || visibleTo(world, target).hides(news.about)) return undefined;
  if (isMuted(world, to, news)) return undefined;
  withdraw(world, { from, to, ...news });
  target.notificationCounter += 1;
  const now = new Date().toISOString();
  return world.messages.add({
    _id: newId(),
    sourceUser: from,
    targetUser: to,
    createDate: now,
    lastUpdateDate: now,
    unread: true,
    ...news,
  });
}

/**
 * Notifies a user of a new like or of a new follower of their list, or withdraws the message after an unlike or
 * unfollow.
 */
export function notifyOfChange(world: World, before: boolean, now: boolean, news: News & { to: string }) {
  if (now && !before) notify(world, news);
  if (before && !now) withdraw(world, news);
}

export function notifyAll(world: World, people: string[], news: News) {
  for (const to of people) notify(world, { ...news, to });
}

/** Notifies users who are newly mentioned, and withdraws the message to those who no longer are. */
export function notifyOfMentions(world: World, now: string[], before: string[], news: News) {
  notifyAll(
    world,
    now.filter((id) => !before.includes(id)),
    news,
  );
  for (const to of before) if (!now.includes(to)) withdraw(world, { ...news, to });
}

/** Notifies users about something in a group, except those who have turned its notifications off. */
export function notifyInClub(world: World, clubId: string, people: string[], news: News) {
  const isOff = (id: string) => !!world.users.get(id)?.disabledClubNotifications?.includes(clubId);
  notifyAll(
    world,
    people.filter((id) => !isOff(id)),
    news,
  );
}

/**
 * Notifies a group's members, except those who get a message of their own, such as mentioned users and the speakers of
 * an event.
 */
export function notifyMembers(world: World, clubId: string, news: News, mentioned: string[] = []) {
  const others = (world.clubs.get(clubId)?.members ?? []).filter((id) => !mentioned.includes(id));
  notifyInClub(world, clubId, others, news);
}
