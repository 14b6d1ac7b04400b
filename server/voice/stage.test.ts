import { WebSocket } from 'ws';
import type { Hub, Connection } from '../live/Hub';
import { memberOf } from '../records/events';
import { as, start, stopAll } from '../testClient';
import { VoiceLines } from './VoiceLines';
import type { Person } from './VoiceServer';

afterEach(stopAll);

test('lets the service decide who can speak, whatever the app sends', async () => {
  const service = await start();
  const event = service.world.events.first(({ ended }) => !ended)!;
  const [esme, hugo, ann] = [await as('esme', service), await as('hugo', service), await as('ann', service)];
  const path = `/api/clubs/${event.club}/events/${event._id}/members`;
  for (const one of [esme, hugo, ann]) await one.put(`${path}/me/join`);

  const people = new Map<string, Person>();
  const seat = { answer() {}, renew() {}, leave() {} };
  const voices = { enter: (_room: string, person: Person) => (people.set(person.userId, person), seat), close() {} };
  const hub = { push() {}, present: () => [] } as unknown as Hub;
  const lines = new VoiceLines(
    hub,
    () => service.world,
    () => voices,
  );
  const close = jest.fn();
  const enter = (userId: string) =>
    lines.enter({ userId, room: `voice/${event._id}`, push() {}, close } as unknown as Connection);
  for (const { id } of [esme, hugo, ann]) enter(id);
  enter('somebody else');
  expect(close).toHaveBeenCalledTimes(1);
  const heard = () => [esme, hugo, ann].map(({ id }) => people.get(id)!.mayTalk());
  const change = (by: typeof ann, member: object, of = ann) =>
    by.put(path, { member: { user: { _id: of.id }, ...member } });

  expect(heard()).toEqual([true, false, false]); // only the owner's microphone is on from the start
  await change(hugo, { isMuted: false }, hugo);
  expect(heard()).toEqual([true, true, false]);
  expect((await change(ann, { isMuted: false })).error).toMatchObject({ message: 'Ask to speak first.' });
  expect((await change(ann, { role: 'speaker', isMuted: false })).error).toBeDefined();
  expect((await change(hugo, { role: 'speaker', isMuted: false })).error).toBeDefined();
  expect(heard()).toEqual([true, true, false]);

  await change(esme, { role: 'speaker' });
  expect(heard()).toEqual([true, true, false]); // Ann's microphone is still muted
  await change(esme, { role: 'speaker', isMuted: false });
  expect(heard()).toEqual([true, true, true]);
  await change(esme, { role: 'speaker', isMuted: true }, hugo);
  expect(heard()).toEqual([true, false, true]);
  await change(esme, { isBlocked: true });
  expect(heard()).toEqual([true, false, false]);
  expect(memberOf(event, ann.id)).toMatchObject({ isJoined: false });
  expect((await ann.put(`${path}/me/join`)).error?.code).toBe(4012);
  await esme.put(`${path}/me/leave`, { endEvent: true });
  expect(heard()).toEqual([false, false, false]);
});

test('keeps a demoted speaker as a listener if another host mutes them at the same time', async () => {
  const service = await start();
  const event = service.world.events.first(({ ended }) => !ended)!;
  const [esme, hugo, ann] = [await as('esme', service), await as('hugo', service), await as('ann', service)];
  const path = `/api/clubs/${event.club}/events/${event._id}/members`;
  for (const one of [esme, hugo, ann]) await one.put(`${path}/me/join`);
  const change = (by: typeof ann, member: object, of = ann) =>
    by.put(path, { member: { user: { _id: of.id }, ...member } });
  await change(esme, { role: 'host' }, hugo);
  await change(esme, { role: 'speaker', isMuted: false });
  await change(esme, { role: 'member', isMuted: true });
  expect((await change(hugo, { role: 'speaker', isMuted: true })).member).toMatchObject({ role: 'member' });
});

test('removes users shortly after they close the app, unless they have returned', async () => {
  const service = await start();
  const event = service.world.events.first(({ ended }) => !ended)!;
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  const path = `/api/clubs/${event.club}/events/${event._id}/members/me`;
  for (const one of [ann, ben]) {
    const { connectionInfo } = await one.put(`/api/chatty/clubs/events/${event._id}/connect`);
    await one.put(`${path}/join`);
    const { url, accessToken } = connectionInfo;
    const line = new WebSocket(`${url.replace('http', 'ws')}?access_token=${accessToken}`);
    line.on('open', () => line.send('{"protocol":"json","version":1}\u001e'));
    await new Promise((resolve) => line.once('message', resolve));
    line.close(1000);
  }
  await ben.put(`${path}/leave`);
  await new Promise((resolve) => setTimeout(resolve, 2500));
  await ben.put(`${path}/join`);
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect([ann, ben].map(({ id }) => memberOf(event, id)?.isJoined)).toEqual([false, true]);
});

test('closes voice connections that a blocked user opened earlier', async () => {
  const service = await start();
  const event = service.world.events.first(({ ended }) => !ended)!;
  const [esme, ann] = [await as('esme', service), await as('ann', service)];
  const path = `/api/clubs/${event.club}/events/${event._id}/members`;
  for (const one of [esme, ann]) await one.put(`${path}/me/join`);
  const { token, url } = await ann.post('/api/chatty/agToken', { channelName: event._id });
  const line = new WebSocket(`${new URL(url, service.url).href.replace('http', 'ws')}?access_token=${token}`);
  await new Promise((resolve) => line.once('open', resolve));
  await esme.put(path, { member: { user: { _id: ann.id }, isBlocked: true } });
  const heard = jest.fn();
  line.on('message', heard).send('{"protocol":"json","version":1}\u001e');
  await new Promise((resolve) => line.once('close', resolve));
  expect(heard).not.toHaveBeenCalled();
});

test('rejects messages from blocked users, even if they joined the chat thread earlier', async () => {
  const service = await start();
  const event = service.world.events.first(({ ended }) => !ended)!;
  const [esme, ann] = [await as('esme', service), await as('ann', service)];
  const path = `/api/clubs/${event.club}/events/${event._id}/members`;
  for (const one of [esme, ann]) await one.put(`${path}/me/join`);
  const { thread } = await ann.put(`/api/v2/chat/thread/join/belongsTo/${event._id}`);
  await ann.put(`/api/chat/add/members/${thread._id}`, { members: [ann.id] });
  const write = () => ann.post(`/api/v2/chat/thread/${thread._id}/messages`, { message: { text: 'Hello' } });
  expect((await write()).message).toMatchObject({ text: 'Hello' });
  await esme.put(path, { member: { user: { _id: ann.id }, isBlocked: true } });
  expect((await write()).error).toBeDefined();
});
