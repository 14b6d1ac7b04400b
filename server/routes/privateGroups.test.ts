import { once } from 'node:events';
import { WebSocket } from 'ws';
import { sharedRoutes } from '@/api/routes/sharedRoutes';
import { signedInFamilies } from '.';
import { catalog } from '../catalog/catalog';
import { as, start, stopAll, type TestClient } from '../testClient';
import { ownAccount } from './ownAccount';

afterEach(stopAll);

const SECRET = 'quokka';
const comment = { comment: { comment: `${SECRET} said` } };

/** Posts one record of each kind in a private group. Returns their ids by route parameter. */
async function talk(ann: TestClient, ben: TestClient, club: string) {
  const add = async (by: TestClient, path: string, body: object) => {
    const answer = await by.post(path, body);
    expect(answer.error).toBeUndefined();
    return Object.values(answer)[0]._id as string;
  };
  const title = { title: `${SECRET} book`, categories: ['Books'], thirdPartyId: 'made-up' };
  const itemId = await add(ann, '/api/items/create/v2', { item: { ...title, club } });
  await add(ann, `/api/comments/${itemId}`, { comment: { ...comment.comment, club } });
  const [post] = (await ann.get(`/api/clubs/${club}/feed/posts?`)).result.feed;
  const discussionId = await add(ben, '/api/discussions/create', { discussion: { text: `${SECRET}?`, club } });
  const askId = await add(ben, '/api/asks', { ask: { askText: `${SECRET}?`, categories: ['Books'], club } });
  const listId = await add(ben, '/api/lists', { list: { title: SECRET, categories: ['Books'], club }, items: [] });
  const commentId = await add(ben, `/api/comments/post/${post._id}`, comment);
  await add(ann, `/api/comments/${commentId}/reply`, comment);
  await add(ann, `/api/comments/discussion/${discussionId}`, comment);
  await add(ann, `/api/asks/${askId}/comment`, comment);
  await add(ann, `/api/lists/${listId}/comment`, comment);
  const suggestionId = await add(ann, `/api/asks/${askId}/suggestions`, { item: title });
  const times = { startTime: new Date().toISOString(), endTime: new Date(Date.now() + 3_600_000).toISOString() };
  const eventId = await add(ann, '/api/clubs/events/create', { eventData: { name: SECRET, club, ...times } });
  for (const member of [ann, ben]) await member.put(`/api/clubs/${club}/events/${eventId}/members/me/join`);
  const { thread } = await ann.put(`/api/v2/chat/thread/join/belongsTo/${eventId}`);
  const messageId = await add(ben, `/api/v2/chat/thread/${thread._id}/messages`, { message: { text: SECRET } });
  const rest = { postId: post._id, clubEventId: eventId, belongsToId: eventId, threadId: thread._id, messageId };
  return { clubId: club, itemId, discussionId, askId, listId, commentId, suggestionId, eventId, ...rest };
}

/** Returns a body that fits all routes. Each route reads only the fields that it knows. */
const bodyFor = (ids: Record<string, string>, me: string) => {
  const { clubId: club, itemId, askId, listId, commentId, clubEventId, threadId } = ids;
  const words = {
    text: 'Let me in',
    askText: 'Let me in',
    title: 'Let me in',
    name: 'Let me in',
    comment: 'Let me in',
  };
  const thing = { ...words, club, threadId, belongsTo: clubEventId, categories: ['Books'], thirdPartyId: 'mine' };
  const [startTime, endTime] = [new Date().toISOString(), new Date(Date.now() + 60_000).toISOString()];
  const things = ['club', 'item', 'ask', 'list', 'discussion', 'comment', 'fullComment', 'message', 'thread'];
  return {
    ...Object.fromEntries(things.map((name) => [name, thing])),
    postData: { ...thing, itemInfo: thing },
    eventData: { ...thing, startTime, endTime },
    clubId: club,
    clubEvent: clubEventId,
    channelName: clubEventId,
    itemId,
    askId,
    listId,
    commentId,
    text: 'Let me in',
    askText: 'Let me in',
    subject: 'Let me in',
    interested: true,
    invitedBy: me,
    followers: [me],
    followerIds: [me],
    includedUsers: [me],
    members: [me],
    userIds: [me],
    options: { searchText: SECRET },
  };
};

test('hides a private group from removed members on every route, and rejects their posts', async () => {
  const service = await start();
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  const { world } = service;
  const club = world.clubs.first(({ name }) => name === 'Porch Readers')!;
  await ben.post(`/api/users/follow/${ann.id}`, { followerId: ben.id });
  const ids: Record<string, string> = await talk(ann, ben, club._id);
  const { connectionInfo } = await ben.put(`/api/chatty/clubs/events/${ids.eventId}/connect`);
  const { url, accessToken } = connectionInfo;
  const line = new WebSocket(`${url.replace('http', 'ws')}?access_token=${accessToken}`);
  await once(line, 'open');
  line.send('{}\u001e');
  await once(line, 'message');
  const closed = once(line, 'close');
  await ann.put(`/api/clubs/${club._id}/remove/member/${ben.id}`);
  await closed;

  const held = () => {
    const { lists, asks, discussions, posts, events } = world;
    const things = [lists, asks, discussions, posts, events].map((table) =>
      table.where((one) => one.club === club._id),
    );
    const said = world.comments.where((one) => one.comment.includes(SECRET));
    const chat = world.chats.where(({ chatThread }) => chatThread === ids.threadId);
    return JSON.stringify([club, things, said, chat, world.suggestions.get(ids.suggestionId ?? '')]);
  };
  let before = held();
  const found: string[] = [];
  const routes = signedInFamilies.filter((family) => family !== ownAccount).flatMap((family) => Object.keys(family));
  for (const route of routes) {
    const [method = '', key = ''] = route.split(' ');
    const template = (sharedRoutes[key as keyof typeof sharedRoutes] ?? key).replace(/\?.*/, '');
    for (const userId of template.includes(':userId') ? [ann.id, ben.id] : ['']) {
      const values: Record<string, string> = { ...ids, userId, category: 'Books', thirdPartyId: 'made-up', tab: 'all' };
      const path = template.replace(/:(\w+)/g, (_, name: string) => values[name] ?? ids.clubId!);
      const answer =
        method === 'GET'
          ? await ben.get(`${path}?q=${SECRET}&max=200`)
          : await ben.call(method, path, bodyFor(ids, ben.id));
      if (JSON.stringify(answer).includes(SECRET)) found.push(`reads ${route}`);
      if (held() === before) continue;
      found.push(`writes ${route}`);
      before = held();
    }
  }
  expect(found).toEqual([]);
  expect((await ben.get('/api/preferences')).error).toBeUndefined(); // the session itself is still valid
}, 60_000);

test('opens a private group only to users with a stored invitation and to those who left it themselves', async () => {
  const service = await start();
  const [ann, ben, dov, greta] = (await Promise.all(
    ['ann', 'ben', 'dov', 'greta'].map((name) => as(name, service)),
  )) as [TestClient, TestClient, TestClient, TestClient];
  const club = service.world.clubs.first(({ name }) => name === 'Porch Readers')!;
  const look = async (who: TestClient) => (await who.get(`/api/clubs/${club._id}?fields=*`)).clubs;
  const join = (who: TestClient, invitedBy?: string) => who.put(`/api/clubs/join/${club._id}`, { invitedBy });
  /** Opens a member's invitation link, as the app does. */
  const follow = async (who: TestClient, shareName: string) => {
    const page = await fetch(`${service.url}/groupinvites/${shareName}/byuser/ann`, { redirect: 'manual' });
    const [, , , clubId, invitedBy, invitation] = page.headers.get('location')!.split('/');
    return who.put(`/api/clubs/invitation/${clubId}`, { invitedBy, invitation });
  };

  // Knowing the group's id and its members' names isn't enough.
  expect(await look(dov)).toBeUndefined();
  expect((await join(dov, ann.id)).error).toBeDefined();
  expect((await follow(dov, 'porch-readers')).error).toBeDefined();
  const { shareName } = await look(ben);
  const { clubs: shown } = await follow(dov, shareName);
  expect(shown).toMatchObject({ name: 'Porch Readers', memberCount: 4 });
  for (const field of ['members', 'shareName']) expect(shown[field]).toBeUndefined();
  expect((await join(dov)).club.memberCount).toBe(5);

  // Removed members can't return with an old link. Those who left can return without one.
  await ann.put(`/api/clubs/${club._id}/remove/member/${ben.id}`);
  await follow(ben, shareName);
  expect((await join(ben, ann.id)).error).toBeDefined();
  await greta.put(`/api/clubs/leave/${club._id}`);
  expect((await greta.get(`/api/clubs/${club._id}/feed?`)).error).toBeDefined();
  expect((await join(greta)).club.memberCount).toBe(4);
});

test("transfers a former member's events to the group's owner, and removes the member from the guests and speakers", async () => {
  const service = await start();
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  const club = service.world.clubs.first(({ name }) => name === 'Porch Readers')!._id;
  const times = { startTime: new Date().toISOString(), endTime: new Date(Date.now() + 3_600_000).toISOString() };
  const plan = async (name: string) =>
    (await ben.post('/api/clubs/events/create', { eventData: { name, club, featuredSpeakers: [ben.id], ...times } }))
      .event._id;
  const [held, dropped] = [await plan('Held'), await plan('Dropped')];
  const { event } = await ben.put('/api/clubs/events/rsvp', { clubEvent: held, interested: true });
  expect(event).toMatchObject({ rsvpCount: 1, featuredSpeakers: [{ _id: ben.id }] });
  const enter = () => ann.put(`/api/clubs/${club}/events/${held}/members/me/join`);
  expect((await enter()).role).toBe('member');
  await ben.put(`/api/clubs/leave/${club}`);
  const left = await ann.get(`/api/clubs/events/detail/${held}`);
  expect(left.event).toMatchObject({ rsvpCount: 0, featuredSpeakers: [] });
  expect((await enter()).role).toBe('host');
  expect((await ann.call('DELETE', `/api/clubs/events/remove/${dropped}`)).event.archived).toBe(true);
  // After joining again, for example because leaving was a mistake, the member has the event back.
  await ben.put(`/api/clubs/join/${club}`);
  expect((await ben.get(`/api/clubs/events/detail/${held}`)).event.owner._id).toBe(ben.id);
});

test("starts an event if the group's owner is in its waiting room when the host leaves the group", async () => {
  const service = await start();
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  const club = service.world.clubs.first(({ name }) => name === 'Porch Readers')!._id;
  const times = { startTime: new Date().toISOString(), endTime: new Date(Date.now() + 3_600_000).toISOString() };
  const { event } = await ben.post('/api/clubs/events/create', { eventData: { name: 'Held', club, ...times } });
  const { clubEvent } = await ann.put(`/api/clubs/${club}/events/${event._id}/members/me/join`);
  await ben.put(`/api/clubs/leave/${club}`);
  expect([clubEvent.live, service.world.events.get(event._id)!.live]).toEqual([false, true]);
});

test('lets the owner of a public group cancel the events of a member whom they have removed', async () => {
  const service = await start();
  const [greta, ben] = [await as('greta', service), await as('ben', service)];
  const club = service.world.clubs.first(({ name }) => name === 'Mystery Shelf')!._id;
  const times = { startTime: new Date().toISOString(), endTime: new Date(Date.now() + 3_600_000).toISOString() };
  const { event } = await ben.post('/api/clubs/events/create', { eventData: { name: 'Held', club, ...times } });
  const enter = () => ben.put(`/api/clubs/${club}/events/${event._id}/members/me/join`);
  const cancel = () => greta.call('DELETE', `/api/clubs/events/remove/${event._id}`);
  expect([(await enter()).role, (await cancel()).error?.message]).toEqual([
    'host',
    'Only its owner can change this event.',
  ]);
  await greta.put(`/api/clubs/${club}/remove/member/${ben.id}`);
  expect([(await enter()).role, (await cancel()).event.archived]).toEqual(['member', true]);
});

test('lets the owner of a group remove a member who has blocked them', async () => {
  const service = await start();
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  const club = service.world.clubs.first(({ name }) => name === 'Porch Readers')!._id;
  const isListed = async () =>
    (await ann.get(`/api/clubs/members/${club}`)).users.some(({ _id }: { _id: string }) => _id === ben.id);
  await ben.get(`/api/users/block/${ann.id}/by/${ben.id}`);
  expect(service.world.users.get(ben.id)!.blockedUsers).toEqual([ann.id]);
  expect(await isListed()).toBe(true);
  await ann.put(`/api/clubs/${club}/remove/member/${ben.id}`);
  expect(await isListed()).toBe(false);
});

test('invites the contacts who have an account to a private group', async () => {
  const ann = await as('ann');
  const [ben, dov] = [await as('ben', ann.service), await as('dov', ann.service)];
  await ben.put(`/api/users/${ben.id}`, { user: { phoneNumber: '+1 (555) 010-2030' } });
  const { club } = await ann.post('/api/clubs/v2/create', { club: { name: 'Late shift', isPrivate: true } });
  const contacts = [
    { name: 'Benny', phoneNumber: ['555 999 0000', '555-010-2030'] },
    { name: 'Dov', phoneNumber: ['555 999 0001'], emails: ['Dov@korvanta.example'] },
    { name: 'Zoe', phoneNumber: ['555 999 0002'], emails: [] },
  ];
  const { result } = await ann.post('/api/clubs/invite/friends', { clubId: club._id, contacts });
  expect(result.notFound).toEqual(['555 999 0002']);
  const { messages } = await ben.get(`/api/feed/inbox/${ben.id}`);
  expect(messages[0]).toMatchObject({ action: 'club.FOLLOWER_INVITED', sourceObject: { name: 'Late shift' } });
  for (const one of [ben, dov]) expect((await one.put(`/api/clubs/join/${club._id}`)).error).toBeUndefined();
  await ann.call('DELETE', `/api/clubs/archive/${club._id}`);
  const { error } = await ben.post('/api/clubs/invite/friends', { clubId: club._id, contacts });
  expect(error?.message).toBe('This group has been deleted.');
});

test("doesn't offer a group to which a muted or blocked user has invited the viewer", async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  const { club } = await ben.post('/api/clubs/v2/create', {
    club: { name: 'Mine', category: 'Podcasts', isPrivate: true },
  });
  await ben.post('/api/clubs/invite/followers', { clubId: club._id, followers: [ann.id] });
  const offered = async () => (await ann.get('/api/clubs/my/community/join/groups/Podcasts')).groups.length;
  expect(await offered()).toBe(1);
  await ann.put(`/api/preferences/mute/user/${ben.id}`);
  expect(await offered()).toBe(0);
  await ann.put(`/api/preferences/unmute/user/${ben.id}`);
  expect(await offered()).toBe(1);
  await ann.get(`/api/users/block/${ben.id}/by/${ann.id}`);
  expect(await offered()).toBe(0);
});

test("lists the user's latest group first", async () => {
  const ann = await as('ann');
  const { club } = await ann.post('/api/clubs/v2/create', {
    club: { name: 'New', category: 'Books', isPrivate: true },
  });
  for (const path of ['/api/clubs/v2/my/clubs/Books', '/api/clubs/my/clubs/Books'])
    expect((await ann.get(path)).feed.data[0]._id).toBe(club._id);
});

test("doesn't show what a new member picked during onboarding as the group's activity", async () => {
  const ann = await as('ann');
  const greta = await as('greta', ann.service);
  const club = ann.service.world.clubs.first(({ name }) => name === 'Porch Readers')!._id;
  const like = async (title: string, marks: object) =>
    (await greta.post('/api/items/create/v2', { item: { ...catalog.named('Books', title), ...marks } })).item._id;
  const [pick, liked] = [
    await like('Kindred', { recommended: true, fromRecSelection: true }),
    await like('Frankenstein', { recommended: true }),
  ];
  const shown = (await ann.get(`/api/clubs/items/feed/${club}/Books`)).result.map(({ _id }: { _id: string }) => _id);
  expect([pick, liked].map((id) => shown.includes(id))).toEqual([false, true]);
});

test('lists a title only once if several members like it, with the latest of them', async () => {
  const ann = await as('ann');
  const greta = await as('greta', ann.service);
  const club = ann.service.world.clubs.first(({ name }) => name === 'Porch Readers')!._id;
  const item = { ...catalog.named('Books', 'Frankenstein'), recommended: true };
  for (const member of [greta, ann]) await member.post('/api/items/create/v2', { item });
  const { result } = await ann.get(`/api/clubs/items/feed/${club}/Books`);
  const shown = result.filter(({ title }: { title: string }) => title === item.title);
  expect(shown.map(({ sourceUser }: { sourceUser: { firstName: string } }) => sourceUser.firstName)).toEqual(['Ann']);
});
