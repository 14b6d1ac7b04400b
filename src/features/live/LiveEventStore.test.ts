import { AppState } from 'react-native';
import { Config } from '@/api/Config';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ClubEvent, User } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import * as navigationRef from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { http } from '@/platform/http';
import * as hub from '@/platform/hub';
import { permissions } from '@/platform/permissions';
import { voice } from '@/platform/voice';
import { events } from '@/records/tables';
import { session } from '@/session/session';
import { settled } from '@/test/fakeServer';

const store = globalRootStore.liveEventStore;
const me: User = { _id: 'me', firstName: 'Ann' };
const MINUTE = 60_000;
const at = (minutes: number) => new Date(Date.now() + minutes * MINUTE).toISOString();
const event = (_id: string, more: Partial<ClubEvent> = {}): ClubEvent => ({
  _id,
  name: `Event ${_id}`,
  club: { _id: 'c', name: 'Readers' },
  owner: 'esme',
  startTime: at(-1),
  endTime: at(60),
  live: true,
  ...more,
});

/** Responses, keyed by a part of the path. */
let answers: Record<string, object | Promise<object>>;
let asked: string[];
const open = jest.spyOn(hub, 'openHub');
const stop = jest.fn();
const say = (name: string, message: object) => open.mock.lastCall![2][name]!(message as never);
const microphone = jest.spyOn(voice, 'setMicrophone').mockResolvedValue(true);
const joinVoice = jest.spyOn(voice, 'join').mockResolvedValue();
jest.spyOn(voice, 'reportVolumes').mockReturnValue();
const leaveVoice = jest.spyOn(voice, 'leave').mockReturnValue();
const alert = jest.spyOn(overlays, 'alert').mockReturnValue();
jest.spyOn(dialogs, 'alert').mockReturnValue();

beforeEach(() => {
  Object.assign(Config, { host: 'https://korvanta.example' });
  jest.clearAllMocks();
  store.reset();
  session.begin('token');
  session.setUser(me);
  open.mockResolvedValue({ stop, send: jest.fn() });
  asked = [];
  answers = {
    '/connect': { connectionInfo: { url: '/hub/', accessToken: 't' }, clubEvent: {} },
    '/me/join': { role: 'member' },
    '/belongsTo/': { thread: { _id: 'th', messages: [{ _id: 'm1' }, { _id: 'm2' }] } },
    '/members?': { members: [], metadata: { total: 0 } },
    '/leave': { members: { clubEvent: {} } },
  };
  jest.spyOn(http, 'send').mockImplementation(async (url) => {
    asked.push(url);
    const reply = await (Object.entries(answers).find(([part]) => url.includes(part))?.[1] ?? {});
    return {
      status: 200,
      url,
      headers: new Headers(),
      json: async () => reply,
      text: async () => JSON.stringify(reply),
    } as Response;
  });
});

const enter = (role = 'member', given = event('a')) => {
  answers['/me/join'] = { role, clubEvent: given };
  return store.joinEvent({ clubEvent: given });
};

test.each([
  ['anybody 3 min before', 3, {}, false],
  ['anybody 2 min before', 1.99, {}, true],
  ['a speaker 6 min before', 5.99, { featuredSpeakers: [me] }, true],
  ['a host by id 6 min before', 5.99, { hosts: ['me'] }, true],
  ['the owner 7 min before', 7, { owner: me }, false],
  ['anybody after the end', -10, { endTime: at(-1) }, false],
])('determines whether an event can be joined by %s', (_who, minutes, more, isOpen) => {
  expect(store.canJoinEvent(event('a', { startTime: at(minutes), ...more }))).toBe(isOpen);
});

test('stays only in the second event if the response for the first one arrives late', async () => {
  let answer!: (reply: object) => void;
  answers = { '/a/members/me/join': new Promise((resolve) => (answer = resolve)), ...answers };
  const first = store.joinEvent({ clubEvent: event('a') });
  await settled();
  await enter('member', event('b'));
  answer({ role: 'host', clubEvent: event('a') });
  await first;
  expect([store.clubEvent?._id, store.role, joinVoice.mock.calls.length]).toEqual(['b', 'member', 1]);
  expect(stop).toHaveBeenCalledTimes(1);
});

test('ends the call immediately even if the server never responds', async () => {
  await enter();
  answers['/leave'] = new Promise(() => {});
  void store.leaveEvent();
  expect(leaveVoice).toHaveBeenCalled();
  expect([store.clubEvent, store.callState]).toEqual([null, 'Disconnected']);
});

test('leaves the event when the user closes the app, but not when Android only replaces its window', async () => {
  await enter();
  jest.useFakeTimers();
  store.followWindow()();
  const close = store.followWindow();
  jest.advanceTimersByTime(60_000);
  expect(store.isIn('a')).toBe(true);
  close();
  jest.advanceTimersByTime(60_000);
  expect([store.clubEvent, leaveVoice.mock.calls.length]).toEqual([null, 1]);
  jest.useRealTimers();
});

test('opens no alert about the start of an event on a locked phone, where it would outlast the event', async () => {
  await enter('member', event('a', { live: false }));
  store.onCallStateUpdated({ state: 'Connected' });
  jest.useFakeTimers();
  AppState.currentState = 'background';
  say('eventState', { isLive: true });
  jest.advanceTimersByTime(5000);
  void store.leaveEvent();
  AppState.currentState = 'active';
  jest.advanceTimersByTime(5000);
  jest.useRealTimers();
  expect(dialogs.alert).not.toHaveBeenCalled();
});

test('joins an event again only after the server has handled the request to leave it', async () => {
  await enter();
  let answer!: (reply: object) => void;
  answers['/leave'] = new Promise((resolve) => (answer = resolve));
  void store.leaveEvent();
  asked = [];
  const joined = enter();
  await settled();
  const isJoining = () => asked.some((url) => url.includes('/me/join'));
  expect(isJoining()).toBe(false);
  answer({});
  await joined;
  expect([isJoining(), store.isIn('a')]).toEqual([true, true]);
});

test('lets a host retry if ending the event fails', async () => {
  await enter('host');
  answers['/leave'] = { error: { code: 1000 } };
  await store.leaveEvent(true);
  const [title, , buttons] = jest.mocked(dialogs.alert).mock.lastCall!;
  expect([title, store.clubEvent]).toEqual(['The event is still running', null]);
  answers['/leave'] = { members: { clubEvent: event('a') } };
  const push = jest.spyOn(navigationRef, 'push').mockImplementation(() => {});
  buttons!.find(({ text }) => text === 'Try again')!.onPress!();
  await settled();
  expect(push.mock.lastCall![0]).toBe('ClubEventModal');
});

test('says that an event was canceled, instead of promising a list of its titles', async () => {
  const push = jest.spyOn(navigationRef, 'push').mockImplementation(() => {});
  await enter('member', event('a', { attachments: [{ _id: 'emma' }, { _id: 'dune' }, { _id: 'it' }] }));
  say('eventState', { isLive: false, clubEvent: event('a', { archived: true }) });
  expect(push).toHaveBeenCalledWith('ClubEventModal', expect.objectContaining({ title: 'Event Canceled' }));
});

test("adds the list of an event's titles to the owner's lists", async () => {
  const items = [{ _id: 'emma' }];
  const own = event('a', { owner: me, attachments: items });
  answers['/event/list/a'] = { result: { _id: 'list', title: 'Event a', owner: me, items } };
  await enter('host', own);
  answers['/leave'] = { members: { clubEvent: own } };
  jest.spyOn(navigationRef, 'push').mockImplementation(() => {});
  await store.leaveEvent(true);
  await settled();
  expect(globalRootStore.listStore.lists.map(({ _id }) => _id)).toEqual(['list']);
});

test.each([
  [{ code: 4013 }, 'Event has ended.'],
  [{ code: 4012 }, 'You have been blocked from joining this event.'],
  [{ code: 1000, message: 'This event does not exist.' }, 'This event does not exist.'],
  [{ code: 1000 }, 'The event is currently full. Please try again in a few minutes.'],
  [new TypeError('Failed to fetch'), 'Could not connect to event'],
])('explains the join error %p: %s', async (error, words) => {
  answers['/me/join'] = error instanceof Error ? Promise.reject(error) : { error };
  await store.joinEvent({ clubEvent: event('a') });
  expect(alert.mock.lastCall!.slice(0, 2)).toEqual(['Error Joining Event', words]);
  expect(joinVoice).not.toHaveBeenCalled();
});

test.each([
  [
    'a listener who asked to speak is accepted',
    true,
    { role: 'speaker', isMuted: false },
    [[true]],
    "You're a speaker!",
  ],
  ['a listener who never asked becomes a speaker', false, { role: 'speaker' }, [[false]], "You're a speaker!"],
  [
    'a listener who never asked becomes a speaker with the microphone on',
    false,
    { role: 'speaker', isMuted: false },
    [],
    'The host is asking you to',
  ],
  ['a listener who asked is not accepted', true, { role: 'member', isMuted: true }, [[false]], undefined],
])('handles a role change: %s', async (_what, hasAsked, update, switched, words) => {
  await enter();
  if (hasAsked) await store.askToSpeak();
  microphone.mockClear();
  say('roleUpdated', { user: 'me', ...update });
  expect(microphone.mock.calls).toEqual(switched);
  expect(jest.mocked(dialogs.alert).mock.calls.map(([title]) => title)).toEqual(
    words ? [expect.stringContaining(words)] : [],
  );
  expect(store.role).toBe(update.role);
});

test.each([
  ['blocked', 'Mic Permission Error'],
  ['unavailable', 'Your microphone could not be used'],
] as const)('explains why a listener with a microphone that is %s can’t ask to speak', async (status, title) => {
  await enter();
  jest.spyOn(permissions, 'request').mockResolvedValueOnce(status);
  void store.stage.askToSpeak();
  await settled();
  expect(alert.mock.lastCall![0]).toBe(title);
});

test('keeps the microphone off when a host mutes the user while it is being turned on', async () => {
  await enter('speaker');
  let answer!: (reply: object) => void;
  answers = { '/members': new Promise((resolve) => (answer = resolve)), ...answers };
  const switched = store.toggleMute();
  await settled();
  store.updateClubEventData({ name: 'Another name' });
  say('roleUpdated', { user: 'me', role: 'speaker', isMuted: true });
  microphone.mockClear();
  answer({ member: {} });
  await switched;
  expect(microphone).not.toHaveBeenCalled();
  await store.toggleMute();
  expect(microphone.mock.calls).toEqual([[true]]);
});

test("doesn't turn the microphone on again if the user taps it just after a host has muted them", async () => {
  await enter('speaker');
  const { stage } = globalRootStore.liveEventStore;
  stage.onParticipantMutedChanged({ participant: 'me', muted: false });
  say('roleUpdated', { user: 'me', role: 'speaker', isMuted: true });
  stage.onParticipantMutedChanged({ participant: 'me', muted: true });
  microphone.mockClear();
  await store.toggleMute();
  expect(microphone).not.toHaveBeenCalled();
  const now = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000);
  await store.toggleMute();
  expect(microphone.mock.calls).toEqual([[true]]);
  now.mockRestore();
});

test("doesn't wait for the previous user's microphone request", async () => {
  await enter('speaker');
  const { '/me/join': join } = answers;
  answers = { '/members': new Promise(() => {}), ...answers };
  void store.toggleMute();
  await settled();
  session.end();
  EventEmitterManager.emit(null, 'loggedOut');
  session.begin('another token');
  session.setUser(me);
  answers = { '/me/join': join!, ...answers, '/members': { members: [], metadata: { total: 0 }, member: {} } };
  await enter('speaker');
  microphone.mockClear();
  await store.toggleMute();
  expect(microphone.mock.calls).toEqual([[true]]);
});

test.each([
  ['the owner joins', false, true],
  ['the owner reloads the page while muted', true, false],
])('switches the microphone on or off when %s', async (_what, isMuted, isOn) => {
  microphone.mockClear();
  const given = event('a', { owner: me });
  answers['/me/join'] = { role: 'host', isMuted, clubEvent: given };
  await store.joinEvent({ clubEvent: given });
  expect(microphone.mock.calls).toEqual([[isOn]]);
});

test('mutes a speaker whom a host muted while the connection was lost', async () => {
  await enter('speaker');
  store.isMuted = false;
  answers['/me/join'] = { role: 'speaker', isMuted: true, clubEvent: event('a') };
  microphone.mockClear();
  open.mock.lastCall![3]!.onReturn!();
  await settled();
  await settled();
  expect(microphone.mock.calls).toEqual([[false]]);
});

test('mutes a speaker who is back in the waiting room because the only host left before the start', async () => {
  await enter('speaker');
  store.isMuted = false;
  microphone.mockClear();
  say('eventChanged', { clubEvent: event('a', { live: false }) });
  expect(microphone.mock.calls).toEqual([[false]]);
});

test('asks a speaker to unmute, instead of turning on the microphone, when a host unmutes them', async () => {
  await enter('speaker');
  microphone.mockClear();
  say('roleUpdated', { user: 'me', role: 'speaker', isMuted: false });
  expect(microphone).not.toHaveBeenCalled();
  const [title, , buttons] = jest.mocked(dialogs.alert).mock.lastCall!;
  expect(title).toBe('The host is asking you to speak');
  buttons!.find(({ text }) => text === 'Unmute')!.onPress!();
  expect(microphone.mock.calls).toEqual([[true]]);
});

test.each([
  ['is blocked, and explains it', false, ['You Have Been Blocked']],
  ['has left its private group, without an alert', true, []],
])('leaves the event when the user %s', async (_who, isOwnChoice, told) => {
  await enter();
  say('youAreBlocked', { userId: 'me', isOwnChoice });
  expect(store.clubEvent).toBeNull();
  expect(alert.mock.calls.map(([title]) => title)).toEqual(told);
});

test('lets the user manage people as soon as they have taken over the event from an owner who left', async () => {
  await enter();
  answers['/detail/'] = { event: event('a', { owner: me }) };
  say('roleUpdated', { user: 'me', role: 'host', isMuted: true });
  await settled();
  expect([store.isHost, store.isEventOwner]).toEqual([true, true]);
});

test.each([
  ['leaves', 'memberLeft', { user: { _id: 'ben' }, role: 'member' }],
  ['is accepted by another host', 'roleUpdated', { user: 'ben', role: 'speaker' }],
])('removes a speaking request when its user %s', async (_what, name, message) => {
  await enter('host');
  say('requestSpeaking', { requestorId: 'ben', role: 'member', user: { _id: 'ben' } });
  expect(store.speakingRequests).toHaveLength(1);
  say(name, message);
  expect(store.speakingRequests).toEqual([]);
});

test('shows changes by the owner in the room and on the pages behind it', async () => {
  events.upsert(event('a'));
  await enter();
  say('eventChanged', { clubEvent: event('a', { name: 'Later' }) });
  expect([store.clubEvent?.name, events.get('a')?.name]).toEqual(['Later', 'Later']);
});

test('shows the host whether a speaker who returns is muted', async () => {
  await enter('host');
  say('roleUpdated', { user: 'ben', role: 'speaker', isMuted: false });
  say('memberJoined', { user: { _id: 'ben' }, role: 'speaker', isMuted: true });
  expect(store.activeSpeakersMuted.get('ben')).toBe(true);
});

test('ignores a repeated request that the host has declined, but not a new one', async () => {
  await enter('host');
  const ask = (askedAt: string) => say('requestSpeaking', { requestorId: 'ben', role: 'member', user: me, askedAt });
  ask(at(0));
  const [request] = store.speakingRequests;
  store.declineSpeakerRequest(request!);
  ask(request!.askedAt!);
  expect(store.speakingRequests).toEqual([]);
  ask(at(1));
  expect(store.speakingRequests).toHaveLength(1);
});

test('shows an error if a user could not be blocked', async () => {
  await enter('host');
  answers['/members?'] = { error: { code: 1000, message: 'Not now.' } };
  const emit = jest.spyOn(EventEmitterManager, 'emit');
  await store.stage.blockUserFromCall('ben');
  expect(emit).toHaveBeenCalledWith(null, 'showToast', expect.objectContaining({ bodyText: 'Not now.' }));
});

test('counts a person only once if they are already listed when their arrival is reported', async () => {
  const ben = { _id: 'm', user: { _id: 'ben' }, role: 'member', isJoined: true };
  answers['/members?'] = { members: [ben], metadata: { total: 1 } };
  await enter();
  await settled();
  const counts = ['memberJoined', 'memberLeft', 'memberJoined'].map((name) => {
    say(name, ben);
    return store.totalCount;
  });
  expect(counts).toEqual([1, 0, 1]);
});

test('counts additional listeners in a full room without listing them, but still lists speakers', async () => {
  await enter();
  for (let n = 0; n < 60; n += 1) say('memberJoined', { user: { _id: `l${n}` }, role: 'member' });
  say('memberJoined', { user: { _id: 's' }, role: 'speaker' });
  expect([store.totalCount, store.activeParticipantsCount, store.activeSpeakers.length]).toEqual([61, 51, 1]);
  expect(store.participantsForMember).toHaveLength(41);
  expect(store.participantsForMemberChunked.map((row) => row.length).slice(-2)).toEqual([4, 1]);
  say('memberLeft', { user: { _id: 's' }, role: 'speaker' });
  expect([store.totalCount, store.activeSpeakers.length]).toEqual([60, 0]);

  answers['/members/multiple'] = { members: [{ user: { _id: 'l59' }, role: 'speaker' }] };
  say('roleUpdated', { user: 'l59', role: 'speaker' });
  await settled();
  expect([store.totalCount, store.activeSpeakers.map(({ user }) => user?._id)]).toEqual([60, ['l59']]);
});

test('offers to load more people until all are listed, even if many have left', async () => {
  const page = (from: number, to: number) => ({
    members: Array.from({ length: to - from }, (_, n) => `l${from + n}`).map((_id) => ({
      _id,
      user: { _id },
      role: 'member',
    })),
    metadata: { total: 70 },
  });
  answers['/members?'] = page(0, 50);
  await enter();
  await settled();
  for (let n = 0; n < 25; n += 1) say('memberLeft', { user: { _id: `l${n}` }, role: 'member' });
  expect([store.activeParticipantsCount, store.people.hasMore]).toEqual([25, true]);
  answers['/members?'] = page(50, 70);
  store.loadMoreParticipants();
  await settled();
  expect([store.activeParticipantsCount, store.people.hasMore]).toEqual([45, false]);
});

test('displays a message once, and marks its item as new until the user returns to the chat', async () => {
  await enter();
  const item = { _id: 'i', title: 'Dune' };
  for (const _id of ['m3', 'm3', 'm1']) say('newMessage', { message: { _id, liveChatItem: item } });
  expect(store.chatInfo.messages.map(({ _id }) => _id)).toEqual(['m3', 'm2', 'm1']);
  expect([store.showPip, store.newAttachmentIds, store.liveChatItems]).toEqual([true, ['i'], [item]]);
  store.setActiveTab('ATTACHMENTS');
  expect([store.showPip, store.newAttachmentIds]).toEqual([false, ['i']]);
  store.setActiveTab('CHAT');
  expect(store.newAttachmentIds).toEqual([]);
});

test('displays missed messages after a lost connection, and leaves an event that has ended', async () => {
  await enter();
  const message = (at: number) => ({ _id: `m${at}`, createDate: `2027-05-05T12:00:0${at}.000Z` });
  for (const at of [3, 5]) say('newMessage', { message: message(at) });
  // The response contains only the latest messages, and doesn't include message 5 yet.
  answers['/belongsTo/'] = { thread: { _id: 'th', messages: [message(3), message(4)] } };
  open.mock.lastCall![3]!.onReturn!();
  await settled();
  await settled();
  expect(store.chatInfo.messages.map(({ _id }) => _id)).toEqual(['m5', 'm4', 'm3']);
  answers['/me/join'] = { error: { code: 4013 } };
  open.mock.lastCall![3]!.onReturn!();
  await settled();
  await settled();
  expect(store.clubEvent).toBeNull();
});

test('leaves an event that was canceled while the connection was lost', async () => {
  await enter();
  const ticket = open.mock.lastCall![1];
  await ticket();
  const error = { code: 4015, message: 'This event was canceled.' };
  Object.assign(answers, { '/connect': { error }, '/me/join': { error } });
  await expect(ticket()).rejects.toEqual({ error });
  await settled();
  expect([store.clubEvent, alert.mock.lastCall?.[1]]).toEqual([null, error.message]);
});
