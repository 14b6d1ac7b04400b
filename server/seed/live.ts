import { catalog } from '../catalog/catalog';
import { belongs } from '../catalog/categories';
import { assign } from '../data/assign';
import { idFor, pick } from '../data/ids';
import type { EventMember } from '../data/liveTypes';
import type { ClubRecord, ItemRecord } from '../data/types';
import type { World } from '../data/World';
import { storeEventList } from '../records/events';
import { itemView } from '../records/items';
import { asTag } from '../routes/tags';
import { userId } from './people';
import { readTable, several } from './readTable';
import { hoursAgo, isAtHour, startOf } from './time';

const HOURS = 3;
const DAY_MS = 24 * 3_600_000;

export function seedEvents(world: World) {
  for (const row of readTable('events')) {
    const { handle = '', name = '', description = '' } = row;
    const _id = idFor('event', name);
    const startTime = startOf(row.starts ?? '');
    const endTime = new Date(Date.parse(startTime) + HOURS * 3_600_000).toISOString();
    const isOn = row.starts === 'now';
    const club = world.clubs.get(idFor('club', row.club ?? ''));
    const guests = (club?.members ?? []).filter((id) => id !== userId(handle) && pick(_id + id, 2) === 0);
    const titles = several(row.attachments, ';').map((one) => {
      const [category = '', ...title] = one.split(': ');
      return catalog.named(category, title.join(': '));
    });
    const event = world.events.add({
      _id,
      name,
      description,
      club: club?._id ?? '',
      owner: userId(handle),
      startTime,
      endTime,
      featuredSpeakers: several(row.speakers).map(userId),
      hosts: [],
      attachments: titles.map((title) => title._id),
      attachmentType: 'item',
      liveChatItems: [],
      ...(pick(_id, 2) ? { cardType: 'default' } : { cardType: 'iteminfo', eventImageUrl: titles[0]?.image }),
      rsvps: guests,
      members: isOn ? audience(startTime, [userId(handle), ...several(row.speakers).map(userId), ...guests]) : [],
      live: isOn,
      ended: endTime < hoursAgo(0),
      archived: false,
      createDate: hoursAgo(200),
    });
    if (event.ended) storeEventList(world, event);
  }
}

/**
 * Moves the sample events to the same time of day in the user's time zone: an event at 8 p.m. should start at 8 p.m.
 * for the user, even if the service runs in a container with another time zone. Skips events that were already moved or
 * that the host has rescheduled.
 */
export function meetWhere(world: World, timezoneOffset: number) {
  for (const { name = '', starts = '' } of readTable('events')) {
    const event = world.events.get(idFor('event', name));
    if (!event || event.live || event.ended || !isAtHour(event.startTime, starts)) continue;
    const minutes = timezoneOffset - new Date(event.startTime).getTimezoneOffset();
    if (!minutes) continue;
    const shift = minutes * 60_000;
    const isOver = Date.parse(event.startTime) + shift < Date.now();
    const later = (time: string) => new Date(Date.parse(time) + shift + (isOver ? DAY_MS : 0)).toISOString();
    assign(event, { startTime: later(event.startTime), endTime: later(event.endTime) });
  }
}

const audience = (joinDate: string, [host, ...others]: string[]): EventMember[] =>
  [...new Set([host ?? '', ...others])].map((user) => ({
    _id: idFor('event member', user),
    user,
    role: user === host ? 'host' : user === others[0] ? 'speaker' : 'member',
    isJoined: true,
    isMuted: user !== host,
    isBlocked: false,
    joinDate,
    createDate: joinDate,
  }));

/** Whether a title matches a group's hashtags, which are genres or a category. */
function isAbout({ hashtags }: ClubRecord, item: ItemRecord) {
  const { categories, subcategories = [], tags = [] } = itemView(item);
  return [...categories, ...subcategories, ...tags].map(asTag).some((tag) => hashtags.includes(tag));
}

/**
 * Posts some of the members' reviews to their public groups. Each review goes to only one group, so that friends don't
 * see it twice.
 */
export function seedClubPosts(world: World) {
  const posted = new Set<string>();
  for (const club of world.clubs.where(({ isPrivate, archived }) => !isPrivate && !archived)) {
    const reviewed = world.items.where(
      (item) =>
        Boolean(item.latestInsight) &&
        !posted.has(item._id) &&
        club.members.includes(item.userId) &&
        belongs(item.categories, club.category) &&
        isAbout(club, item),
    );
    for (const item of reviewed.filter(({ _id }) => pick(_id + club._id, 3) > 0)) {
      const date = item.actionDate ?? item.lastUpdateDate;
      posted.add(item._id);
      world.posts.add({
        _id: idFor('post', item._id, club._id),
        item: item._id,
        owner: item.userId,
        club: club._id,
        review: item.latestInsight?.commentId,
        likes: item.likes,
        createDate: date,
        lastUpdateDate: date,
        archived: false,
      });
    }
  }
}

export function seedChats(world: World) {
  const talks = {
    greta: ['Did you finish Piranesi?', 'Last night. I need somebody to talk to.'],
    hugo: ['Friday is film night!'],
  };
  for (const [handle, texts] of Object.entries(talks)) {
    const [_id, members] = [idFor('thread', handle), [userId(handle), userId('ann')]];
    const date = hoursAgo(5);
    world.threads.add({ _id, owner: userId(handle), members, subject: '', createDate: date, lastUpdateDate: date });
    for (const [at, text] of texts.entries()) {
      const author = members[at % 2] ?? '';
      world.chats.add({
        _id: idFor('chat', text),
        chatThread: _id,
        author,
        text,
        images: [],
        createDate: hoursAgo(6 - at),
      });
    }
  }
  world.groups.add({
    _id: idFor('group', 'Sunday walkers'),
    title: 'Sunday walkers',
    owner: userId('ann'),
    members: ['ann', 'greta', 'hugo'].map(userId),
    invited: [userId('maya')],
    autoFollow: false,
    archived: false,
    createDate: hoursAgo(900),
  });
}

const BUNDLES = { 'one-film': ['Paddington 2'], 'three-films': ['Coco', 'Toy Story', 'WALL-E'], 'no-films': [] };

export function seedBundles(world: World) {
  for (const [_id, titles] of Object.entries(BUNDLES)) {
    const items = titles.map((title) => catalog.named('Movies', title)._id);
    world.shares.add({ _id, title: 'For the little ones', owner: userId('hugo'), items });
  }
}
