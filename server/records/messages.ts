import { newId } from '../data/ids';
import type { MessageRecord } from '../data/types';
import type { World } from '../data/World';
import { itemSource } from '../feeds/activity';
import { askView, suggestionView } from './asks';
import { clubPostView } from './clubPosts';
import { clubCard } from './clubs';
import { commentView } from './comments';
import { discussionView } from './discussions';
import { eventView } from './events';
import { anyItem } from './items';
import { listView } from './lists';
import { preferencesOf } from './preferences';
import { card } from './users';
import { isBlocked, visibleTo, type VisibleWorld } from './visible';

type Look = (world: VisibleWorld, id: string) => unknown;

const with_ =
  <T extends { _id: string }>(
    table: (world: VisibleWorld) => { get(id: string): T | undefined },
    view: (world: VisibleWorld, record: T) => unknown,
  ): Look =>
  (world, id) => {
    const record = table(world).get(id);
    return record ? view(world, record) : null;
  };

const LOOK: Record<string, Look> = {
  user: card,
  club: clubCard,
  item: (world, id) => anyItem(world, id) ?? null,
  /** What somebody thinks of a title. */
  review: with_((world) => world.items, itemSource),
  post: with_((world) => world.posts, clubPostView),
  event: with_((world) => world.events, eventView),
  ask: with_((world) => world.asks, askView),
  list: with_((world) => world.lists, listView),
  comment: with_((world) => world.comments, commentAbout),
  discussion: with_((world) => world.discussions, discussionView),
  note: (world, id) => world.notes.get(id)?.content ?? null,
  suggestion: with_(
    (world) => world.suggestions,
    (world, one) => ({ ...suggestionView(world, one), parentAsk: look(world, `ask/${one.parentAsk}`) }),
  ),
};

/** A comment together with what it is on. */
function commentAbout(world: VisibleWorld, comment: Parameters<typeof commentView>[1]): unknown {
  const kind = comment.commentType === 'reply' ? 'comment' : comment.commentType;
  return { ...commentView(world, comment), commentedOnObject: look(world, `${kind}/${comment.on}`) };
}

function look(world: VisibleWorld, about: string): unknown {
  const [kind = '', id = ''] = about.split('/');
  return LOOK[kind]?.(world, id) ?? null;
}

export const messageView = (world: VisibleWorld, { about, club, meta, ...message }: MessageRecord) => ({
  ...message,
  ...((club || meta) && { meta: { ...meta, ...(club && { club: clubCard(world, club) }) } }),
  sourceUser: card(world, message.sourceUser),
  targetUser: card(world, message.targetUser),
  sourceObject:
    typeof about === 'string'
      ? look(world, about)
      : Object.fromEntries(Object.entries(about).map(([name, one]) => [name, look(world, one)])),
});

type News = Pick<MessageRecord, 'action' | 'about' | 'additionalContent' | 'club' | 'meta'> & {
  from: string;
  to: string;
};

/**
 * Puts a message into somebody's inbox. Nobody hears of what they did themselves or may not see, or from people whom they
 * have muted or blocked.
 */
export function notify(world: World, { from, to, ...news }: News) {
  const target = world.users.get(to);
  const source = world.users.get(from);
  if (!target || from === to || preferencesOf(target).mutedUsers.includes(from)) return;
  if ((source && isBlocked(source, target)) || visibleTo(world, target).hides(news.about)) return;
  const now = new Date().toISOString();
  world.messages.add({
    _id: newId(),
    sourceUser: from,
    targetUser: to,
    createDate: now,
    lastUpdateDate: now,
    unread: true,
    ...news,
  });
  target.notificationCounter += 1;
}

/** Tells each of these people about something. */
export function tellAll(world: World, people: string[], news: Omit<News, 'to'>) {
  for (const to of people) notify(world, { ...news, to });
}

/** Tells the members of a group, except those who want to hear nothing of it. */
export function tellMembers(world: World, clubId: string, news: Omit<News, 'to'>) {
  for (const to of world.clubs.get(clubId)?.members ?? [])
    if (!world.users.get(to)?.disabledClubNotifications?.includes(clubId)) notify(world, { ...news, to });
}
