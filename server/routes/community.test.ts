import { io } from 'socket.io-client';
import { WebSocket } from 'ws';
import type { InboxMessage } from '@/core/InboxMessage';
import { idOf } from '@/core/refs';
import type { Club, Item, Suggestion } from '@/core/types';
import { catalog } from '../catalog/catalog';
import { together } from '../catalog/categories';
import { endOldEvents } from '../live/EventRooms';
import type { Service } from '../Service';
import { as, start, stopAll, type TestClient } from '../testClient';
import { titlesFor } from './companionAnswers';

afterEach(stopAll);

const people = async (...handles: string[]) => {
  const service = await start();
  return Promise.all(handles.map((handle) => as(handle, service)));
};
type People = [TestClient, TestClient, TestClient];

const inClub = (client: TestClient, name: string) => client.service.world.clubs.first((club) => club.name === name)!;

/** Joins a room as the app does on phones. Returns a function that waits for the first message of a type. */
async function listen({ url, accessToken }: { url: string; accessToken: string }) {
  const socket = new WebSocket(url.replace('http', 'ws'), { headers: { authorization: `Bearer ${accessToken}` } });
  const heard: { target?: string; arguments?: Record<string, unknown>[] }[] = [];
  socket.on('message', (data) =>
    heard.push(
      ...String(data)
        .split('\u001e')
        .filter(Boolean)
        .map((text) => JSON.parse(text) as object),
    ),
  );
  await new Promise((resolve) => socket.on('open', resolve));
  socket.send('{"protocol":"json","version":1}\u001e');
  const next = async (target: string) => {
    for (let tries = 0; tries < 200; tries += 1) {
      const found = heard.find((message) => message.target === target);
      if (found) return found.arguments?.[0];
      await new Promise((resolve) => setTimeout(resolve, 10));
    }
    throw new Error(`"${target}" never came`);
  };
  while (heard.length === 0) await new Promise((resolve) => setTimeout(resolve, 5));
  return next;
}

test('lets members plan, join and end a live event, and notifies everyone', async () => {
  const [esme, ann, ben] = (await people('esme', 'ann', 'ben')) as People;
  const club = inClub(esme, 'Animation Society');
  const time = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  const eventData = { name: 'Ink night', club: club._id, startTime: time(0), endTime: time(3), attachments: [] };
  expect((await ben.post('/api/clubs/events/create', { eventData })).error).toBeDefined(); // not a member
  const { event } = await esme.post('/api/clubs/events/create', { eventData });
  const room = `/api/clubs/${club._id}/events/${event._id}/members`;

  await ann.put('/api/clubs/events/rsvp', { clubEvent: event._id, interested: true });
  const again = await ann.put('/api/clubs/events/rsvp', { clubEvent: event._id, interested: true, user: ben.id });
  expect(again.event.rsvps.map(({ user }: { user: { handle: string } }) => user.handle)).toEqual(['ann']);

  const { connectionInfo } = await ann.put(`/api/chatty/clubs/events/${event._id}/connect`);
  const next = await listen(connectionInfo);
  expect((await ann.put(`${room}/me/join`)).role).toBe('member');
  expect((await esme.put(`${room}/me/join`)).role).toBe('host');
  expect(await next('eventState')).toMatchObject({ isLive: true });

  const { thread } = await ann.put(`/api/v2/chat/thread/join/belongsTo/${event._id}`);
  await esme.post(`/api/v2/chat/thread/${thread._id}/messages`, { message: { text: 'Welcome!' } });
  const author = { handle: 'esme', profileImageURL: expect.stringMatching(/^http:/) as string }; // absolute, for phones
  expect(await next('newMessage')).toMatchObject({ message: { text: 'Welcome!', author } });
  expect((await ben.get(`/api/chat/lookup/${thread._id}`)).error).toBeDefined();

  expect((await ann.put(room, { member: { user: esme.id, isBlocked: true } })).error).toBeDefined();
  await esme.put(room, { member: { user: ann.id, role: 'speaker', isMuted: false } });
  expect(await next('roleUpdated')).toMatchObject({ user: ann.id, role: 'speaker', isMuted: false });
  await esme.put(room, { member: { user: ann.id, isBlocked: true } });
  expect((await ann.put(`${room}/me/join`)).error?.code).toBe(4012);
  await esme.put(`${room}/me/leave`, { endEvent: true });
  expect((await ben.put(`${room}/me/join`)).error?.code).toBe(4013);
});

test('keeps the messages of blocked people out of the chat of an event', async () => {
  const [hugo, ann, ben] = (await people('hugo', 'ann', 'ben')) as People;
  const event = hugo.service.world.events.first(({ name }) => name === 'What did you begin this week?')!;
  const chat = `/api/v2/chat/thread/join/belongsTo/${event._id}`;
  const write = async (one: TestClient, text: string) =>
    one.post(`/api/v2/chat/thread/${(await one.put(chat)).thread._id}/messages`, { message: { text } });
  for (const one of [hugo, ann, ben]) await one.put(`/api/clubs/${event.club}/events/${event._id}/members/me/join`);
  await ann.get(`/api/users/block/${ben.id}/by/${ann.id}`);
  const { connectionInfo } = await ann.put(`/api/chatty/clubs/events/${event._id}/connect`);
  const next = await listen(connectionInfo);
  await write(ben, 'You again?');
  await write(hugo, 'Welcome!');
  expect(await next('newMessage')).toMatchObject({ message: { text: 'Welcome!' } });
  const textsFor = async (one: TestClient) =>
    (await one.put(chat)).thread.messages.map(({ text }: { text: string }) => text);
  expect([await textsFor(ann), await textsFor(hugo)]).toEqual([['Welcome!'], ['You again?', 'Welcome!']]);
});

test('lists all speakers of a full event, and loads more members even if the last one loaded has left', async () => {
  const [ann] = (await people('ann')) as People;
  const event = ann.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
  const member = (n: number) => ({ _id: `m${n}`, user: ann.id, isJoined: true, isMuted: true, isBlocked: false });
  const roleOf = (n: number) => (n === 7 ? 'speaker' : 'member');
  const times = { joinDate: event.startTime, createDate: event.startTime };
  event.members = Array.from({ length: 8 }, (_, n) => ({ ...member(n), ...times, role: roleOf(n) }));
  const load = async (query: string) => {
    const { members } = await ann.get(`/api/v3/clubs/${event.club}/events/${event._id}/members?max=3${query}`);
    return members.map(({ _id }: { _id: string }) => _id);
  };
  expect(await load('')).toEqual(['m7', 'm0', 'm1', 'm2']);
  event.members = event.members.map((one) => (one._id === 'm2' ? { ...one, isJoined: false } : one));
  expect(await load('&after=m2')).toEqual(['m3', 'm4', 'm5']);
});

test("keeps the titles of an event as its host's list, but not those of a planned event whose group was deleted", async () => {
  const [ann] = (await people('ann')) as People;
  const { club } = await ann.post('/api/clubs/v2/create', { club: { name: 'Second shelf', category: 'Books' } });
  const eventData = {
    club: club._id,
    startTime: new Date().toISOString(),
    endTime: new Date(Date.now() + 3_600_000).toISOString(),
    attachments: [catalog.named('Books', 'Dune')._id],
  };
  const plan = async (name: string) =>
    (await ann.post('/api/clubs/events/create', { eventData: { ...eventData, name } })).event._id as string;
  const [held, planned] = [await plan('Held'), await plan('Planned')];
  await ann.put(`/api/clubs/${club._id}/events/${held}/members/me/join`);
  await ann.call('DELETE', `/api/clubs/archive/${club._id}`);
  const { lists } = await ann.get('/api/users/lists/all/Books?limit=100');
  const ids = lists.map(({ _id }: { _id: string }) => _id);
  expect([ids.includes(held), ids.includes(planned)]).toEqual([true, false]);
});

test('ends the asks in a group when it is deleted, because only their owners can still see them', async () => {
  const [ann, ben] = (await people('ann', 'ben')) as People;
  const { club } = await ann.post('/api/clubs/v2/create', { club: { name: 'Second shelf', category: 'Books' } });
  const { ask } = await ben.post('/api/asks', {
    ask: { askText: 'What next?', categories: ['Books'], club: club._id },
  });
  await ann.call('DELETE', `/api/clubs/archive/${club._id}`);
  expect((await ann.get(`/api/asks/${ask._id}`)).error).toBeDefined();
  expect((await ben.get(`/api/asks/${ask._id}`)).ask.open).toBe(false);
});

test('lists a conversation starter only in its group, because its owner didn’t write it', async () => {
  const [ben, greta] = (await people('ben', 'greta')) as People;
  const { _id, club, owner } = greta.service.world.asks.first(({ seedy }) => !!seedy)!;
  expect(owner).toBe(greta.id);
  const paths = [`/api/feed/asks/${greta.id}`, `/api/asks/lab/roulette/${ben.id}`, `/api/clubs/${club}/feed`];
  const found = await Promise.all(paths.map(async (path) => JSON.stringify(await ben.get(path)).includes(_id)));
  expect(found).toEqual([false, false, true]);
});

test('ends an event after its end time, even if its host has left without ending it', async () => {
  const [esme] = (await people('esme')) as People;
  const event = esme.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
  const isOver = async () => (await esme.get(`/api/clubs/events/detail/${event._id}`)).event.ended;
  expect(await isOver()).toBe(false);
  event.startTime = new Date(Date.now() - 5 * 3_600_000).toISOString();
  event.endTime = new Date(Date.now() - 2 * 3_600_000).toISOString();
  expect(await isOver()).toBe(true);
});

test('extends a live event while its host is there, and ends it once they have left', async () => {
  const [esme, ben] = (await people('esme', 'ben')) as People;
  const { world } = esme.service;
  const service = { world, hub: { push() {}, expel() {} } } as unknown as Service;
  const event = world.events.first(({ name }) => name === 'Who draws the background?')!;
  const path = `/api/clubs/${event.club}/events/${event._id}/members/me`;
  event.startTime = new Date(Date.now() - 3_600_000).toISOString();
  const passEnd = () => {
    event.endTime = new Date(Date.now() - 1000).toISOString();
    endOldEvents(service);
    return event.ended;
  };
  await esme.put(`${path}/join`);
  expect([passEnd(), Date.parse(event.endTime) > Date.now()]).toEqual([false, true]);
  await esme.put(`${path}/leave`);
  expect(passEnd()).toBe(true);

  // The host never comes, and a guest is still waiting.
  Object.assign(event, { live: false, ended: false });
  await ben.put(`${path}/join`);
  expect([passEnd(), event.members.some(({ isJoined }) => isJoined)]).toEqual([true, false]);
});

test('invites the speakers of an event once each, even if they are not in its group', async () => {
  const [esme, ben, greta] = (await people('esme', 'ben', 'greta')) as People;
  const { world } = esme.service;
  const [startTime, endTime] = [1, 2].map((hours) => new Date(Date.now() + hours * 3_600_000).toISOString());
  const club = inClub(esme, 'Animation Society')._id;
  const eventData = { name: 'Ink night', club, startTime, endTime, featuredSpeakers: [ben.id] };
  const { event } = await esme.post('/api/clubs/events/create', { eventData });
  const counts = () =>
    [ben, greta].map(
      ({ id }) => world.messages.where((one) => one.targetUser === id && one.about === `event/${event._id}`).length,
    );
  expect(counts()).toEqual([1, 0]);
  await esme.put(`/api/clubs/events/edit/${event._id}`, { eventData: { featuredSpeakers: [ben.id, greta.id] } });
  expect(counts()).toEqual([1, 1]);
});

test('announces the start of an event to absent speakers and guests, once they can enter', async () => {
  const [esme, ann, ben, greta] = (await people('esme', 'ann', 'ben', 'greta')) as [...People, TestClient];
  const { world } = esme.service;
  const event = world.events.first(({ name }) => name === 'Who draws the background?')!;
  event.startTime = new Date(Date.now() + 2 * 60_000 + 500).toISOString();
  event.featuredSpeakers = [greta.id];
  event.rsvps = [ann.id, ben.id];
  const told = () =>
    world.messages.where(({ action, about }) => action === 'club.EVENT_STARTED' && about === `event/${event._id}`);
  for (const one of [ann, esme]) await one.put(`/api/clubs/${event.club}/events/${event._id}/members/me/join`);
  expect([event.live, told().length]).toEqual([true, 0]);
  // The host postpones the event after a look into the room.
  const startTime = new Date(Date.parse(event.startTime) + 800).toISOString();
  await esme.put(`/api/clubs/events/edit/${event._id}`, { eventData: { startTime } });
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(told()).toEqual([]);
  await new Promise((resolve) => setTimeout(resolve, 800));
  expect(told().map(({ targetUser }) => targetUser)).toEqual([greta.id, ben.id]);
});

test("sends the list of titles from an event to all guests who were there, unless they have turned off the group's notifications", async () => {
  const [esme, ann, ben] = (await people('esme', 'ann', 'ben')) as People;
  const { world } = esme.service;
  const event = world.events.first(({ name }) => name === 'Who draws the background?')!;
  const path = `/api/clubs/${event.club}/events/${event._id}/members/me`;
  await ben.put(`/api/users/disable/club/notifications/${event.club}`);
  for (const one of [ann, ben]) await one.put(`${path}/join`);
  await ann.put(`${path}/leave`);
  await esme.put(`${path}/join`);
  await esme.put(`${path}/leave`, { endEvent: true });
  const readers = world.messages.where(({ about }) => about === `list/${event._id}`).map((one) => one.targetUser);
  expect([ann, ben, esme].map(({ id }) => readers.includes(id))).toEqual([true, false, false]);
});

test('makes guests wait for a host who has left before the start, and tells them that the event was postponed', async () => {
  const [esme, ann] = (await people('esme', 'ann', 'ben')) as People;
  const event = esme.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
  const path = `/api/clubs/${event.club}/events/${event._id}/members/me`;
  const connect = async () => listen((await ann.put(`/api/chatty/clubs/events/${event._id}/connect`)).connectionInfo);
  const next = await connect();
  for (const one of [ann, esme]) await one.put(`${path}/join`);
  await esme.put(`${path}/leave`);
  expect(await next('eventChanged')).toMatchObject({ clubEvent: { live: false } });
  const afterwards = await connect();
  const [startTime, endTime] = [24, 27].map((hours) => new Date(Date.now() + hours * 3_600_000).toISOString());
  await esme.put(`/api/clubs/events/edit/${event._id}`, { eventData: { startTime, endTime } });
  expect(await afterwards('eventChanged')).toMatchObject({ clubEvent: { startTime, live: false } });
});

test('keeps the microphone on for a speaker who lost the connection for so long that they had to join again', async () => {
  const [esme, ann] = (await people('esme', 'ann', 'ben')) as People;
  const event = esme.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
  const path = `/api/clubs/${event.club}/events/${event._id}/members`;
  for (const one of [esme, ann]) await one.put(`${path}/me/join`);
  const comeBack = async () => {
    await ann.put(`${path}/me/leave`);
    return (await ann.put(`${path}/me/join`)).isMuted as boolean;
  };
  expect(await comeBack()).toBe(true);
  await esme.put(path, { member: { role: 'speaker', isMuted: false, user: { _id: ann.id } } });
  expect(await comeBack()).toBe(false);
});

test('removes a user from the event when the host blocks them or they block the host, and lets them return once unblocked', async () => {
  const [esme, ann] = (await people('esme', 'ann', 'ben')) as People;
  const event = esme.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
  const join = async () => (await ann.put(`/api/clubs/${event.club}/events/${event._id}/members/me/join`)).error?.code;
  const next = await listen((await ann.put(`/api/chatty/clubs/events/${event._id}/connect`)).connectionInfo);
  expect(await join()).toBeUndefined();
  await esme.get(`/api/users/block/${ann.id}/by/${esme.id}`);
  expect(await next('youAreBlocked')).toMatchObject({ userId: ann.id });
  expect(await join()).toBe(4012);
  await esme.get(`/api/users/unblock/${ann.id}/by/${esme.id}`);
  expect(await join()).toBeUndefined();
  const again = await listen((await ann.put(`/api/chatty/clubs/events/${event._id}/connect`)).connectionInfo);
  await ann.get(`/api/users/block/${esme.id}/by/${ann.id}`);
  expect(await again('youAreBlocked')).toMatchObject({ userId: ann.id, isOwnChoice: true });
  expect(await join()).toBe(4015);
});

test('repeats pending requests to speak for a host who joins or reconnects', async () => {
  const [esme, ann, ben] = (await people('esme', 'ann', 'ben')) as People;
  const event = esme.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
  const path = `/api/clubs/${event.club}/events/${event._id}/members`;
  for (const one of [ann, ben]) {
    await one.put(`${path}/me/join`);
    await one.post(`/api/chatty/clubs/events/${event._id}/actions`, { actionType: 'requestSpeaking' });
  }
  await ben.put(`${path}/me/leave`);
  await ben.put(`${path}/me/join`);
  const connect = async () => listen((await esme.put(`/api/chatty/clubs/events/${event._id}/connect`)).connectionInfo);
  const first = await connect();
  await esme.put(`${path}/me/join`);
  const request = await first('requestSpeaking');
  expect(request).toMatchObject({ requestorId: ann.id, role: 'member', user: { handle: 'ann' } });
  expect(await (await connect())('requestSpeaking')).toEqual(request);
  await esme.put(path, { member: { role: 'speaker', user: { _id: ann.id } } });
  await esme.put(path, { member: { role: 'member', user: { _id: ann.id } } });
  await expect((await connect())('requestSpeaking')).rejects.toThrow('never came');
});

test('lets guests who are already in the event speak while they are featured speakers', async () => {
  const [esme, ann, ben] = (await people('esme', 'ann', 'ben')) as People;
  const event = esme.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
  const path = `/api/clubs/${event.club}/events/${event._id}/members`;
  const roles = async () => [(await ann.put(`${path}/me/join`)).role, (await ben.put(`${path}/me/join`)).role];
  const feature = (featuredSpeakers: string[]) =>
    esme.put(`/api/clubs/events/edit/${event._id}`, { eventData: { featuredSpeakers } });
  await esme.put(`${path}/me/join`);
  expect(await roles()).toEqual(['member', 'member']);
  await esme.put(path, { member: { role: 'speaker', user: { _id: ben.id } } });
  await feature([ann.id]);
  expect(await roles()).toEqual(['speaker', 'speaker']);
  await feature([]);
  expect(await roles()).toEqual(['member', 'speaker']);
});

test.each([{ role: 'member' }, { isBlocked: true }])(
  'no longer lets a host change or end the event once the owner has demoted or blocked them: %j',
  async (change) => {
    const [esme, ann, ben] = (await people('esme', 'ann', 'ben')) as People;
    const event = esme.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
    const path = `/api/clubs/${event.club}/events/${event._id}/members`;
    event.hosts = [ann.id];
    for (const one of [esme, ann, ben]) await one.put(`${path}/me/join`);
    const setRole = (user: TestClient, role: string) => ann.put(path, { member: { user: user.id, role } });
    expect((await setRole(ben, 'speaker')).member.role).toBe('speaker');
    await esme.put(path, { member: { user: ann.id, ...change } });
    const replies = [await setRole(ben, 'member'), await setRole(ann, 'host')];
    expect(replies.map(({ error }) => error?.code)).toEqual([1000, 1000]);
    await ann.put(`${path}/me/leave`, { endEvent: true });
    expect(event.ended).toBe(false);
  },
);

test('delivers a message immediately, and only to its recipient', async () => {
  const [ann, greta, ben] = (await people('ann', 'greta', 'ben')) as People;
  const socket = io(ann.service.url, { path: '/api/chat/websocket', forceNew: true });
  socket.on('auth.request', () => socket.emit('auth.attempt', { authToken: greta.token }));
  await new Promise((resolve) => socket.on('auth.success', () => resolve(null)));
  const told = new Promise((resolve) => socket.on('message.new', resolve));

  const { thread } = await ann.post('/api/chat/thread', { thread: { members: [greta.id] } });
  await ann.post('/api/chat/send/message', { message: { threadId: thread._id, text: 'Tea?', from: greta.id } });
  expect(await told).toMatchObject({ message: { chatThread: thread._id, text: 'Tea?', from: ann.id } });

  // A new password ends the other sessions and their sockets.
  const cut = new Promise((resolve) => socket.on('disconnect', resolve));
  const overheard = jest.fn();
  socket.on('message.new', overheard);
  const elsewhere = await as('greta', greta.service);
  const passwords = { oldPassword: 'korvanta-test', newPassword: 'brand new one' };
  await elsewhere.post(`/api/users/update/password/${greta.id}`, passwords);
  await ann.post('/api/chat/send/message', { message: { threadId: thread._id, text: 'Secret' } });
  await cut;
  expect(overheard).not.toHaveBeenCalled();
  greta.token = elsewhere.token;

  expect((await greta.get(`/api/chat/lookup/${thread._id}`)).thread.messages).toHaveLength(2);
  expect((await ben.get(`/api/chat/lookup/${thread._id}`)).error).toBeDefined();
  expect((await ben.get(`/api/chat/list/threads/${ann.id}`)).error).toBeDefined();
});

test('pushes new suggestions to users who have the ask open', async () => {
  const [ann, hugo] = (await people('ann', 'hugo')) as People;
  const ask = ann.service.world.asks.first((one) => one.owner === hugo.id)!;
  const { url, accessToken } = await hugo.post(`/api/connect/ask/${ask._id}?userId=${ann.id}`);
  const next = await listen({ url, accessToken });
  const item = {
    title: 'Fleabag',
    categories: ['Shows'],
    thirdPartyId: catalog.named('Shows', 'Fleabag').thirdPartyId,
  };
  await ann.post(`/api/asks/${ask._id}/suggestions`, { item });
  expect(await next('askUpdate')).toMatchObject({ name: 'global.suggestionAdded' });
});

test.each([
  ['A show like ted lasso?', 'Shows', 'Ted Lasso'],
  ['more movies like inception?', 'Movies', 'Inception'],
  ['Which show is like Inception?', 'Shows', 'Inception'],
  ['I loved Knives Out and Clue. What next?', 'Movies', 'Clue'],
  ['What do we read after Piranesi?', 'Books', 'Piranesi'],
  ['A fantasy series like Harry Potter?', 'Books', "Harry Potter and the Sorcerer's Stone"],
])('lets the companion answer "%s" with other titles of the right category', (askText, category, mentioned) => {
  const titles = titlesFor({ askText, categories: together(category) }).slice(0, 5);
  expect(titles.map(({ categories }) => categories[0])).toEqual(Array.from({ length: 5 }, () => category));
  expect(titles.map(({ title }) => title)).not.toContain(mentioned);
});

test('lets the companion ignore the names of mentioned people', () => {
  const titles = (askText: string) => titlesFor({ askText, categories: ['Books'] });
  expect(titles('A mystery for @ben?')).toEqual(titles('A mystery for him?'));
});

test('lets the companion suggest only suitable films for children, even if the question seems to name a film', () => {
  const ratings = (askText: string) =>
    titlesFor({ askText, categories: ['Movies'] }).map(({ contentRating }) => contentRating);
  expect([...new Set(ratings('Halloween movie for children'))].sort()).toEqual(['G', 'PG', 'TV-G']);
  expect(ratings('A family film that parents like too').slice(0, 3)).toEqual(['PG', 'PG', 'PG']);
  expect(ratings('A movie like Children of Men')).toContain('R');
});

test('lets the companion suggest something else if the asker has finished all matching titles', () => {
  const ask = { askText: 'Something with robots?', categories: ['Books'] };
  const matching = titlesFor(ask);
  const others = titlesFor(ask, (title) => matching.includes(title));
  expect(others.length).toBeGreaterThan(4);
  expect(others.filter((title) => matching.includes(title))).toEqual([]);
});

test('keeps one suggestion per title, notifies the asker of comments on and votes for the companion’s suggestions, and accepts votes on a closed ask', async () => {
  const [ann, ben] = (await people('ann', 'ben')) as People;
  const askText = 'A film with a spaceship?';
  const saved = titlesFor({ askText, categories: ['Movies'] })[1]!;
  const { thirdPartyId, categories } = saved;
  await ann.post('/api/items/create/v2', { item: { thirdPartyId, categories, bookmarked: true } });
  const { ask } = await ann.post('/api/asks', { ask: { askText, categories: ['Movies'], veskItUp: true } });
  const path = `/api/asks/${ask._id}`;
  const [first, ...others] = titlesFor(ask);
  const suggest = (client: TestClient, item: unknown) => client.post(`${path}/suggestions`, { item });
  await suggest(ben, first);

  const answers = async (): Promise<{ _id: string; itemInfo: Item }[]> => (await ann.get(path)).ask.suggestions;
  while ((await answers()).length < 2) await new Promise((resolve) => setTimeout(resolve, 100));
  const [byCompanion, ...rest] = (await answers()).filter(({ itemInfo }) => itemInfo.title !== first!.title);
  expect(rest).toHaveLength(0);
  expect(byCompanion!.itemInfo.title).not.toBe(saved.title);

  // The companion doesn't read notifications, so the asker is notified instead.
  await ben.post(`/api/asks/suggestions/${byCompanion!._id}/comment`, { comment: { comment: 'No spaceship in it' } });
  expect((await ann.get(`/api/feed/inbox/${ann.id}`)).messages[0]).toMatchObject({
    action: 'ask.COMMENT_ON_SUGGESTION',
    sourceObject: { ask: { _id: ask._id }, comment: { comment: 'No spaceship in it' } },
  });

  // The asker is also notified when a user suggests a title that the companion has already suggested, because this
  // counts as a vote.
  const { world } = ann.service;
  const liked = () =>
    world.messages.where(
      ({ action, about }) => action === 'ask.SUGGESTION_LIKED' && about.toString().endsWith(byCompanion!._id),
    );
  await suggest(ben, byCompanion!.itemInfo);
  expect(liked()).toMatchObject([{ targetUser: ann.id, additionalContent: 'liked a recommendation for your ask' }]);
  await ben.put(`/api/asks/suggestions/${byCompanion!._id}/unlike`);
  expect(liked()).toEqual([]);

  await ann.put(`${path}/close`);
  expect((await suggest(ann, first)).suggestion.likes).toHaveLength(2);
  expect((await suggest(ann, others.at(-1))).error).toMatchObject({ message: 'This ask is closed.' });
});

test('keeps the result of a poll that has ended', async () => {
  const [hugo, ben] = (await people('hugo', 'ben')) as People;
  const { asks, suggestionsByAsk } = hugo.service.world;
  const poll = asks.first(({ owner, poll }) => owner === hugo.id && !!poll)!;
  const [option] = suggestionsByAsk.get(poll._id);
  const likes = [...option!.likes];
  await hugo.put(`/api/asks/${poll._id}/close`);
  expect((await ben.put(`/api/asks/suggestions/${option!._id}/unlike`)).error?.message).toBe('This poll has ended.');
  expect(option!.likes).toEqual(likes);
});

test('withdraws a suggestion with its last vote, unless another user has commented on it', async () => {
  const [ann, ben, dov] = (await people('ann', 'ben', 'dov')) as People;
  const { ask } = await ann.post('/api/asks', { ask: { askText: 'What next?', categories: ['Shows'] } });
  const suggest = async (client: TestClient) =>
    (await client.post(`/api/asks/${ask._id}/suggestions`, { item: catalog.named('Shows', 'Fleabag') })).suggestion;
  const takeBack = (_id: string) => ben.put(`/api/asks/suggestions/${_id}/unlike`);
  const seen = async () => {
    const { suggestions } = (await ann.get(`/api/asks/${ask._id}`)).ask as { suggestions: Suggestion[] };
    const { messages } = (await ann.get(`/api/feed/inbox/${ann.id}`)) as { messages: InboxMessage[] };
    const isAbout = ({ sourceObject }: InboxMessage) =>
      idOf((sourceObject as Suggestion | null)?.parentAsk) === ask._id;
    return [suggestions.map(({ suggestedBy }) => suggestedBy?._id), messages.some(isAbout)];
  };
  const { _id } = await suggest(ben);
  for (let time = 0; time < 3; time += 1) {
    expect(await seen()).toEqual([[ben.id], true]);
    await takeBack(_id);
    expect(await seen()).toEqual([[], false]);
    expect((await suggest(ben))._id).toBe(_id);
  }
  await takeBack(_id);
  const byDov = await suggest(dov);
  expect(await seen()).toEqual([[dov.id], true]);
  await ann.post(`/api/asks/suggestions/${byDov._id}/comment`, { comment: { comment: 'Is it sad?' } });
  await dov.put(`/api/asks/suggestions/${byDov._id}/unlike`);
  expect((await seen())[0]).toEqual([dov.id]);
});

test("stops pushing an ask's changes to users who may no longer see it", async () => {
  const [ann, ben, dov] = (await people('ann', 'ben', 'dov')) as People;
  const { ask } = await ann.post('/api/asks', { ask: { askText: 'What next?', categories: ['Shows'] } });
  const { url, accessToken } = await ben.post(`/api/connect/ask/${ask._id}`);
  const next = await listen({ url, accessToken });
  const suggest = (title: string) =>
    dov.post(`/api/asks/${ask._id}/suggestions`, { item: catalog.named('Shows', title) });
  await ann.get(`/api/users/block/${ben.id}/by/${ann.id}`);
  await suggest('Fleabag');
  await ann.get(`/api/users/unblock/${ben.id}/by/${ann.id}`);
  await suggest('The Bear');
  expect(await next('askUpdate')).toMatchObject({ data: { suggestion: { itemInfo: { title: 'The Bear' } } } });
});

test('lets members read, like and comment on a post in a group', async () => {
  const [ann, ben] = (await people('ann', 'ben')) as People;
  const club = inClub(ann, 'Porch Readers');
  const { item } = await ann.post('/api/items/create/v2', {
    item: {
      title: 'Dune',
      categories: ['Books'],
      thirdPartyId: catalog.named('Books', 'Dune').thirdPartyId,
      club: club._id,
    },
  });
  const { _id } = (await ben.get(`/api/clubs/${club._id}/feed/posts?`)).result.feed[0];
  await ben.put(`/api/clubs/posts/like/${_id}`);
  const words = { comment: 'Sand everywhere.', club: club._id };
  await ann.post(`/api/comments/${item._id}`, { comment: words });
  await ben.post(`/api/comments/post/${_id}`, { comment: { comment: 'Next month?' } });
  const { post } = await ann.get(`/api/clubs/posts/${_id}`);
  // The app displays the likes of the review, which was written after the like.
  const comments = [{ comment: 'Sand everywhere.', isInsight: true, likes: [ben.id] }, { comment: 'Next month?' }];
  expect(post).toMatchObject({ likes: [ben.id], itemInfo: { title: 'Dune' }, comments });

  // Posting to a second group keeps the first post. A review in a private group is shown nowhere else.
  const open = inClub(ann, 'Animation Society');
  await ann.put(`/api/clubs/join/${open._id}`);
  await ann.post('/api/items/create/v2', { item: { ...item, club: open._id } });
  expect((await ben.get(`/api/clubs/posts/${_id}`)).post._id).toBe(_id);
  const dov = await as('dov', ann.service);
  expect((await dov.get(`/api/clubs/posts/${_id}`)).error).toBeDefined();
  expect((await dov.post('/api/items/create/v2', { item: { ...item, club: club._id } })).error).toBeDefined();
  const read = await dov.get(`/api/clubs/${open._id}/feed/posts?`);
  expect(read.result.feed[0].source).toMatchObject({ itemInfo: { title: 'Dune' }, comments: [] });
  expect(JSON.stringify(read)).not.toContain('Sand');
});

test('keeps the user’s review of a title that they share with a group', async () => {
  const ann = await as('ann');
  const club = inClub(ann, 'Animation Society')._id;
  const reviewed = ann.service.world.items.first(({ userId, latestInsight }) => userId === ann.id && !!latestInsight)!;
  const { _id, categories, thirdPartyId, latestInsight } = reviewed;
  await ann.post('/api/items/create/v2', { item: { categories, thirdPartyId, club } });
  await ann.post(`/api/comments/${_id}`, { comment: { comment: 'Who is in for Friday?', club } });
  expect(reviewed.latestInsight).toEqual(latestInsight);
  const { feed } = (await ann.get(`/api/clubs/${club}/feed/posts?`)).result;
  expect(feed[0].source.comments[0].comment).toBe('Who is in for Friday?');
  // The profile shows both the post and the earlier review.
  const profile = (await ann.get(`/api/feed/personal/${ann.id}`)).feed as { source: { _id: string } }[];
  expect(profile.map(({ source }) => source._id)).toEqual(expect.arrayContaining([feed[0].source._id, _id]));
});

test('lets invited users join a named group of friends, but nobody else', async () => {
  const [ann, maya, ben] = (await people('ann', 'maya', 'ben')) as People;
  const { groups } = await ann.get('/api/groups/belongsto');
  const add = `/api/groups/${groups[0]._id}/add`;
  expect((await ben.put(`${add}/${ben.id}`)).error).toBeDefined();
  const reply = await maya.put(`${add}/${maya.id}`);
  expect(reply.group.members.map(({ handle }: { handle: string }) => handle)).toContain('maya');
});

test('notifies members of new posts and mentions in a group, and nobody else', async () => {
  const [ann, ben, hugo] = (await people('ann', 'ben', 'hugo')) as People;
  const club = inClub(ann, 'Porch Readers')._id;
  const news = async (client: TestClient) => {
    const { messages } = await client.get(`/api/feed/inbox/${client.id}`);
    return messages.map((message: { action: string }) => message.action);
  };
  const before = await news(hugo);
  const { discussion } = await ann.post('/api/discussions/create', {
    discussion: { text: 'Next one? @ben @hugo', club, mentions: [ben.id, hugo.id] },
  });
  expect((await news(ben))[0]).toBe('mention.ON_DISCUSSION');
  await ben.post(`/api/comments/discussion/${discussion._id}`, {
    comment: { comment: '@ann Emma', mentions: [ann.id] },
  });
  const [first] = (await ann.get(`/api/feed/inbox/${ann.id}`)).messages;
  expect(first).toMatchObject({ sourceObject: { comment: '@ann Emma' }, sourceUser: { handle: 'ben' } });

  const book = { ...catalog.named('Books', 'Dune'), club };
  const { item } = await ann.post('/api/items/create/v2', { item: book });
  expect((await news(ben))[0]).toBe('post.CREATE_ITEM');
  await ann.post(`/api/comments/${item._id}`, { comment: { comment: 'Sand, @ben', mentions: [ben.id], club } });
  expect(await news(ben)).not.toContain('post.CREATE_ITEM');

  expect(await news(hugo)).toEqual(before);
  const { comments } = (await ann.get(`/api/discussions/${discussion._id}`)).discussion;
  expect((await hugo.get(`/api/comments/${comments[0]._id}`)).error).toBeDefined();
  expect((await ben.get(`/api/comments/${comments[0]._id}`)).comment.comment).toBe('@ann Emma');
});

test('notifies a group without reading what the author has sent to others, which can be thousands of messages', async () => {
  const ann = await as('ann');
  const { messages } = ann.service.world;
  const post = () =>
    ann.post('/api/discussions/create', {
      discussion: { text: 'Next one?', club: inClub(ann, 'Porch Readers')._id },
    });
  let reads = 0;
  const old = { ...messages.all()[0]!, _id: 'old', sourceUser: ann.id };
  Object.defineProperty(old, 'targetUser', { get: () => ((reads += 1), 'somebody') });
  messages.set('old', old);
  await post(); // adds the message to the indexes
  reads = 0;
  const { size } = messages;
  await post();
  expect(messages.size).toBeGreaterThan(size);
  expect(reads).toBe(0);
});

test('hides the comments of a user who has blocked the viewer, but not the replies of others', async () => {
  const [ann, ben, esme] = (await people('ann', 'ben', 'esme')) as People;
  const list = ann.service.world.lists.first(({ isPrivate, club, owner }) => !isPrivate && !club && owner === esme.id)!;
  const { comment } = await ann.post(`/api/lists/${list._id}/comment`, { comment: { comment: 'Mine' } });
  await esme.post(`/api/comments/${comment._id}/reply`, { comment: { comment: 'Hers' } });
  const read = async () => {
    const { comments } = await ben.get(`/api/comments/list/${list._id}`);
    const { archived, comment: text, replies } = comments.find(({ _id }: { _id: string }) => _id === comment._id);
    return [archived, text, replies[0].archived, replies[0].comment];
  };
  await ann.get(`/api/users/block/${ben.id}/by/${ann.id}`);
  expect(await read()).toEqual([true, '', false, 'Hers']);
  await ann.get(`/api/users/unblock/${ben.id}/by/${ann.id}`);
  expect(await read()).toEqual([false, 'Mine', false, 'Hers']);
});

test('hides two people from each other in likes, followers and member counts after a block', async () => {
  const [ann, ben, esme] = (await people('ann', 'ben', 'esme')) as People;
  const { world } = ann.service;
  const list = world.lists.first(({ isPrivate, club, owner }) => !isPrivate && !club && owner === esme.id)!;
  const club = world.clubs.first(({ name }) => name === 'Other Worlds')!; // Kavya's group, which all three have joined
  await ann.put(`/api/lists/like/${list._id}`);
  await ann.put(`/api/lists/follow/${list._id}`);
  const read = async (client: TestClient) => {
    const { likes, followers } = (await client.get(`/api/lists/${list._id}`)).list;
    const { followers: fans } = (await client.get(`/api/users/${esme.id}`)).user;
    const { memberCount } = (await client.get(`/api/clubs/${club._id}`)).clubs;
    return { marks: [likes, followers, fans].map((ids: string[]) => ids.includes(ann.id)), memberCount };
  };
  const count = club.members.length;
  expect(await read(ben)).toEqual({ marks: [true, true, true], memberCount: count });
  await ann.get(`/api/users/block/${ben.id}/by/${ann.id}`);
  expect(await read(ben)).toEqual({ marks: [false, false, false], memberCount: count - 1 });
  expect(await read(ann)).toEqual({ marks: [true, true, true], memberCount: count - 1 });
  expect(await read(esme)).toEqual({ marks: [true, true, true], memberCount: count });
});

test('shows content shared by a user with a private profile only to the people it was shared with', async () => {
  const [dov, ann, ben] = (await people('dov', 'ann', 'ben')) as People;
  await dov.post(`/api/users/unfollow/${ben.id}`);
  await ben.post(`/api/users/unfollow/${dov.id}`);
  await dov.get('/api/users/mark/private');
  const inbox = async (client: TestClient): Promise<{ _id: string; action: string }[]> =>
    (await client.get(`/api/feed/inbox/${client.id}`)).messages;
  const film = (title: string) => catalog.named('Movies', title);

  const asked = { askText: 'What next?', categories: ['Movies'], networkType: 'users', networkUsers: [ben.id] };
  const { ask } = await dov.post('/api/asks', { ask: asked });
  expect((await ben.get(`/api/asks/${ask._id}`)).ask).toMatchObject({ askText: 'What next?', networkType: 'users' });
  expect((await ann.get(`/api/asks/${ask._id}`)).error).toBeDefined();
  expect((await inbox(ben))[0]!.action).toBe('ask.CREATED');

  const { list } = await dov.post('/api/lists', { list: { title: 'Ours', categories: ['Movies'], isPrivate: true } });
  await dov.put(`/api/lists/inviteUserToCustomList/${list._id}?userId=${ben.id}`);
  await ben.put(`/api/lists/follow/${list._id}`);
  const { item } = await dov.post('/api/items/create/v2', { item: film('Paddington 2') });
  await dov.put(`/api/items/add/tolist/${item._id}/${list._id}`);
  expect((await inbox(ben))[0]!.action).toBe('list.ITEM_ADDED_TO_LIST');
  await dov.put(`/api/items/remove/fromlist/${item._id}/${list._id}`);
  expect((await inbox(ben))[0]!.action).not.toBe('list.ITEM_ADDED_TO_LIST');

  const open = await ann.post('/api/asks', { ask: { askText: 'Something funny?', categories: ['Movies'] } });
  for (const one of [dov, ben]) await one.post(`/api/asks/${open.ask._id}/suggestions`, { item: film('Paddington 2') });
  const told = (await inbox(dov)).find(({ action }) => action === 'ask.SUGGESTION_LIKED')!;
  await dov.post(`/api/users/say/thanks/${told._id}`);
  expect((await inbox(ben))[0]!.action).toBe('misc.SAY_THANKS');
});

test('marks messages as read once the user has opened the inbox, except those that have arrived since', async () => {
  const [ann, ben] = (await people('ann', 'ben')) as People;
  const unread = async () => {
    const { messages } = await ann.get(`/api/feed/inbox/${ann.id}`);
    return messages.filter((message: { unread: boolean }) => message.unread).length;
  };
  expect(await unread()).toBeGreaterThan(0);
  await new Promise((resolve) => setTimeout(resolve, 2));
  await ben.post(`/api/users/sendto/followers/${ben.id}`, { followerIds: [ann.id] });
  await ann.get('/api/users/clear/notifications');
  expect((await ann.get(`/api/users/${ann.id}`)).user.notificationCounter).toBe(1);
  expect(await unread()).toBe(1);
  await ann.get('/api/users/clear/notifications');
  expect(await unread()).toBe(0);

  const { world } = ann.service;
  for (const message of world.messagesByReader.get(ann.id)) message.unread = true;
  for (let visit = 0; visit < 2; visit += 1) {
    await unread();
    await ann.get('/api/users/clear/notifications');
  }
  // Both visits display the same page, so the messages on the next one stay unread.
  const { nextFeedBefore } = await ann.get(`/api/feed/inbox/${ann.id}`);
  const { messages } = await ann.get(`/api/feed/inbox/${ann.id}?feedBefore=${nextFeedBefore}`);
  expect(new Set(messages.map((message: { unread: boolean }) => message.unread))).toEqual(new Set([true]));
});

test('keeps one notification for a like that is removed and repeated', async () => {
  const [ann, ben] = (await people('ann', 'ben')) as People;
  const { world } = ann.service;
  const list = world.lists.first((one) => one.owner === ann.id && !one.likes.includes(ben.id))!;
  const before = world.users.get(ann.id)!.notificationCounter;
  for (const step of ['like', 'unlike', 'like']) await ben.put(`/api/lists/${step}/${list._id}`, { userId: ben.id });
  const { messages } = await ann.get(`/api/feed/inbox/${ann.id}`);
  const likes = messages.filter(
    ({ action, sourceObject, sourceUser }: InboxMessage<{ _id: string }>) =>
      action === 'list.LIKE_LIST' && sourceObject._id === list._id && sourceUser?._id === ben.id,
  );
  expect([likes.length, world.users.get(ann.id)!.notificationCounter]).toEqual([1, before + 1]);
});

test('still counts a new notification after an older one, which the user has not scrolled to, was withdrawn', async () => {
  const [ann, ben] = (await people('ann', 'ben')) as People;
  const { lists, messagesByReader, users } = ann.service.world;
  const list = lists.first((one) => one.owner === ann.id && !one.likes.includes(ben.id))!;
  await ben.put(`/api/lists/like/${list._id}`);
  for (const message of messagesByReader.get(ann.id)) message.unread = true;
  users.get(ann.id)!.notificationCounter = 0;
  await new Promise((resolve) => setTimeout(resolve, 2)); // or both notifications could have the same date
  await ben.post(`/api/users/sendto/followers/${ben.id}`, { followerIds: [ann.id] });
  await ben.put(`/api/lists/unlike/${list._id}`);
  expect((await ann.get(`/api/users/${ann.id}`)).user.notificationCounter).toBe(1);
});

test('quotes the current text of comments, and removes notifications about deleted ones', async () => {
  const [ann, ben] = (await people('ann', 'ben')) as People;
  const { lists, messagesByReader, users } = ann.service.world;
  const list = lists.first((one) => one.owner === ann.id && !one.isPrivate)!;
  // Ann has opened the inbox, but hasn't scrolled down to these messages.
  for (const message of messagesByReader.get(ann.id)) message.unread = true;
  users.get(ann.id)!.notificationCounter = 0;
  const { comment } = await ben.post(`/api/lists/${list._id}/comment`, { comment: { comment: 'Awful' } });
  const quote = async () => (await ann.get(`/api/feed/inbox/${ann.id}`)).messages[0].additionalContent;
  const unread = async () => (await ann.get(`/api/users/${ann.id}`)).user.notificationCounter;
  expect(await unread()).toBe(1);
  expect(await quote()).toBe('Awful');
  await ben.put('/api/comments', { commentId: comment._id, fullComment: { comment: 'Awfully good' } });
  expect(await quote()).toBe('Awfully good');
  await ben.put(`/api/comments/archive/${comment._id}`);
  expect(JSON.stringify(await ann.get(`/api/feed/inbox/${ann.id}`))).not.toContain('Awful');
  expect(await unread()).toBe(0);
});

test('removes notifications about deleted groups and lists, and about people who have blocked the reader', async () => {
  const [ann, ben, dov] = (await people('ann', 'ben', 'dov')) as People;
  const { club } = await ben.post('/api/clubs/v2/create', { club: { name: 'Short-lived' } });
  await ben.post('/api/clubs/invite/followers', { clubId: club._id, followers: [ann.id] });
  await new Promise((resolve) => setTimeout(resolve, 2)); // or both notifications could have the same date
  await ben.post(`/api/users/sendto/followers/${dov.id}`, { followerIds: [ann.id] });
  const { list } = await ben.post('/api/lists', { list: { title: 'Short', categories: ['Movies'] } });
  const { comment } = await ann.post(`/api/lists/${list._id}/comment`, { comment: { comment: 'Sweet' } });
  await dov.put(`/api/comments/${comment._id}/like`);
  const newest = async (): Promise<string> =>
    (await ann.get(`/api/feed/inbox/${ann.id}`)).messages.find(({ action }: InboxMessage) => !action.startsWith('ask'))
      .action;
  expect(await newest()).toBe('comment.LIKE');
  await ben.put(`/api/lists/${list._id}`, { list: { archived: true } });
  expect(await newest()).toBe('user.SENT_TO_FOLLOWER');
  await dov.get(`/api/users/block/${ann.id}/by/${dov.id}`);
  expect(await newest()).toBe('club.FOLLOWER_INVITED');
  await ben.call('DELETE', `/api/clubs/archive/${club._id}`);
  expect(await newest()).not.toBe('club.FOLLOWER_INVITED');
});

test('withdraws the notifications of likes and follows that are removed', async () => {
  const [ann, ben] = (await people('ann', 'ben')) as People;
  const { world } = ann.service;
  const list = world.lists.first((one) => one.owner === ann.id && !one.likes.includes(ben.id))!;
  await ben.post(`/api/users/unfollow/${ann.id}`);
  const news = () => world.messages.where((one) => one.targetUser === ann.id && one.sourceUser === ben.id).length;
  const before = [news(), world.users.get(ann.id)!.notificationCounter];
  await ben.put(`/api/lists/like/${list._id}`);
  await ben.post(`/api/users/follow/${ann.id}`);
  expect(news()).toBe(before[0]! + 2);
  await ben.put(`/api/lists/unlike/${list._id}`);
  await ben.post(`/api/users/unfollow/${ann.id}`);
  expect([news(), world.users.get(ann.id)!.notificationCounter]).toEqual(before);
});

test("leaves out events and suggested groups of muted or blocked people, but not the events on a group's page", async () => {
  const ann = await as('ann');
  const event = ann.service.world.events.first(({ name }) => name === 'Who draws the background?')!;
  const isIn = async (path: string) =>
    (await ann.get(path)).events.some(({ _id }: { _id: string }) => _id === event._id);
  const all = '/api/clubs/events/list/upcoming/Screenplay';
  expect(await isIn(all)).toBe(true);
  await ann.put(`/api/preferences/mute/user/${event.owner}`);
  expect(await isIn(all)).toBe(false);
  await ann.put(`/api/preferences/unmute/user/${event.owner}`);
  await ann.get(`/api/users/block/${event.owner}/by/${ann.id}`);
  expect([await isIn(all), await isIn(`/api/clubs/events/${event.club}`)]).toEqual([false, true]);

  const suggested = async () => (await ann.get('/api/clubs/discover/new/clubs/Screenplay')).clubs as Club[];
  const [club, ...others] = await suggested();
  await ann.get(`/api/users/block/${idOf(club!.owner)}/by/${ann.id}`);
  expect((await suggested()).map(({ _id }) => _id)).toEqual(others.map(({ _id }) => _id));
});

test('returns the discussions in all of the groups that the user has joined, not only the latest', async () => {
  const ann = await as('ann');
  const find = async () => (await ann.get('/api/discussions/my/feed/books')).feed.data as { _id: string }[];
  const before = await find();
  const club = ann.service.world.clubs.first(({ name }) => name === 'Mystery Shelf')!._id;
  for (const page of Array(20).keys())
    await ann.post('/api/discussions/create', { discussion: { text: `Who did it on page ${page}?`, club } });
  expect((await find()).slice(20).map(({ _id }) => _id)).toEqual(before.map(({ _id }) => _id));
});

test("shows a group's posts to a member who has muted the group's category", async () => {
  const ann = await as('ann');
  const club = inClub(ann, 'Animation Society');
  const count = async () => (await ann.get(`/api/clubs/${club._id}/feed/posts?`)).result.feed.length;
  const before = await count();
  expect(before).toBeGreaterThan(0);
  await ann.put('/api/preferences/mute/category/TV%20%26%20Movies');
  expect(await count()).toBe(before);
});

test("leaves out hidden discussions and those of muted people, in Community and on the title's page", async () => {
  const ann = await as('ann');
  const { discussions, clubs } = ann.service.world;
  const shown = discussions.first(
    ({ owner, club, attachment }) => owner !== ann.id && !!attachment && !!clubs.get(club!)?.members.includes(ann.id),
  )!;
  const { category } = shown;
  const about = ann.service.world.items.get(shown.attachment!) ?? catalog.get(shown.attachment!)!;
  const isFound = async () => {
    const { feed } = await ann.get(`/api/discussions/my/feed/${category}`);
    const onPage = await ann.get(`/api/discussions/list/${about.categories[0]}/${about.thirdPartyId}`);
    return [feed.data, onPage.discussions.data].map((all: { _id: string }[]) =>
      all.some(({ _id }) => _id === shown._id),
    );
  };
  expect(await isFound()).toEqual([true, true]);
  await ann.put(`/api/preferences/mute/user/${shown.owner}`);
  expect(await isFound()).toEqual([false, false]);
  await ann.put(`/api/preferences/unmute/user/${shown.owner}`);
  await ann.put(`/api/preferences/hide/post/${shown._id}`);
  expect(await isFound()).toEqual([false, false]);
});
