import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { deviceInfo } from '@/platform/deviceInfo';
import { lan, type Lan, type LanService, type LanSocket } from '@/platform/lan';
import { type Message, messageReader } from './messageReader';
import { PhoneEnd } from './PhoneEnd';
import { TvEnd } from './TvEnd';
import { tvPeerOf } from './TvPeer';

// A simulated network: published services are found, and both ends of a connection receive each other's data.
jest.mock('@/platform/lan', () => ({ lan: {} }));

const { EMITTER, EVENTS, TYPES } = Constants.MULTIPEER;
const bytes = (text: string) => new TextEncoder().encode(text);
const published = new Map<string, LanService>();
const servers = new Map<number, (socket: LanSocket) => void>();
let browsing: Parameters<Lan['browse']>[1] | null = null;
const wires: ReturnType<typeof wire>[] = [];

function wire() {
  const ends = [0, 1].map(() => ({
    data: (_data: Uint8Array) => {},
    closed: (_error?: Error) => {},
    written: [] as string[],
  }));
  let isOpen = true;
  const cut = (error?: Error) => {
    if (!isOpen) return;
    isOpen = false;
    for (const end of ends) end.closed(error);
  };
  const socket = (own: number): LanSocket => ({
    async write(text) {
      if (!isOpen) throw new Error('closed');
      ends[own]!.written.push(text);
      ends[1 - own]!.data(bytes(text));
    },
    onData: (listener) => void (ends[own]!.data = listener),
    onClose: (listener) => void (ends[own]!.closed = listener),
    close: () => cut(),
  });
  return { phone: socket(0), tv: socket(1), cut, sent: ends[0]!.written };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(deviceInfo, 'bundleId').mockReturnValue('com.apps.korvanta');
  published.clear();
  servers.clear();
  wires.length = 0;
  Object.assign(lan, {
    onNetwork: () => () => {},
    browse(_type, listener) {
      browsing = listener;
      for (const service of published.values()) listener.found(service);
      return () => void (browsing = null);
    },
    publish(_type, { name, port }) {
      const service = { name, port, host: '10.0.0.7' };
      published.set(name, service);
      browsing?.found(service);
      return () => void published.delete(name);
    },
    async listen(port, connected) {
      if (servers.has(port)) throw new Error('taken');
      servers.set(port, connected);
      return { close: () => void servers.delete(port) };
    },
    async connect(_host, port) {
      const greet = servers.get(port);
      if (!greet) throw new Error('refused');
      const line = wire();
      wires.push(line);
      greet(line.tv);
      return line.phone;
    },
  } satisfies Partial<Lan>);
});

const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const on = (event: typeof EVENTS.PEER_FOUND | typeof EVENTS.PEER_CONNECTED | typeof EVENTS.DATA_RECEIVED) => {
  const heard = jest.fn();
  EventEmitterManager.addListener(EMITTER, event, ([said]) => heard(said));
  return heard;
};
const tv = (name: string, port: number) => lan.publish('', { name, port });
/** Announces a television that accepts every phone. Returns the types of the messages that it receives. */
function television(port: number, id = 'tv', taken: unknown[] = []) {
  servers.set(port, (socket) =>
    socket.onData(
      messageReader(({ payload }) => {
        if (payload.type === TYPES.INVITE) void socket.write(JSON.stringify({ payload: {}, peer: { id } }));
        else taken.push(payload.type);
      }),
    ),
  );
  tv(`QPF1234-${id}`, port);
  return taken;
}

test.each([
  ['QAF1234-den', { type: TYPES.AUTH, platform: 'Fire TV', code: '1234', tvUser: null }],
  ['QPA0007-ann (2)', { type: TYPES.PLAY, platform: 'Apple TV', code: '0007', tvUser: 'ann' }],
  ['QPX1234-', { platform: 'Android TV', device: '' }],
  ['JAF1234-den', null], // a test build
  ['QAF123-den', null],
  ['QAF12345den', null],
  ['printer', null],
])('recognizes televisions by their announced names: %s', (name, info) => {
  const peer = tvPeerOf({ name, host: '10.0.0.7', port: 3910 });
  if (info) expect(peer?.info).toMatchObject(info);
  else expect(peer).toBeNull();
  expect(tvPeerOf({ name, host: '10.0.0.7', port: 0 })).toBeNull();
});

test('parses messages no matter how the network has split or joined them, and skips noise', () => {
  const taken: Message[] = [];
  const read = messageReader((message) => taken.push(message));
  const texts = ['{"payload":{"type":"a","t":"} \\" é {"}}', '{"payload":{}}', '{"payload":{"type":"b"}}'];
  const all = bytes(`${texts[0]}\u0000 no message ]${texts[1]}{"payload":5}{nonsense}${texts[2]}`);
  for (const byte of all) read(Uint8Array.of(byte));
  read(all);
  expect(taken).toEqual([...texts, ...texts].map((text) => JSON.parse(text)));
});

test('chooses the television with the highest port, and ignores televisions with test builds', async () => {
  const found = on(EVENTS.PEER_FOUND);
  const phone = new PhoneEnd();
  phone.browse();
  phone.setUp();
  tv('QPF1111-old', 3911);
  tv('JPF9999-other build', 9000);
  await wait(4000);
  tv('QPF2222-new', 3912);
  await wait(4000);
  expect(found).not.toHaveBeenCalled();
  for (let more = 0; more < 10; more++) {
    tv(`QPF3333-${more}`, 3000 + more);
    await wait(2000);
  }
  expect(found.mock.calls.map(([{ peer }]) => peer.id)).toContain('new');
  phone.end();
});

test('searches again when the user returns to the app, until told to stop', async () => {
  const found = on(EVENTS.PEER_FOUND);
  const phone = new PhoneEnd();
  phone.setUp();
  phone.browse();
  browsing = null; // the phone was locked
  tv('QAF1234-den', 3910);
  await wait(6000);
  expect(found).not.toHaveBeenCalled();
  EventEmitterManager.emit(null, Constants.APP_EVENTS.RESUME);
  await wait(6000);
  expect(found).toHaveBeenCalledTimes(1);
  phone.stopBrowsing();
  EventEmitterManager.emit(null, Constants.APP_EVENTS.RESUME);
  expect(browsing).toBeNull();
  phone.end();
});

test('resends what a lost connection may not have delivered, once and in order', async () => {
  const connected = on(EVENTS.PEER_CONNECTED);
  const phone = new PhoneEnd();
  EventEmitterManager.addListener(EMITTER, EVENTS.PEER_FOUND, ([{ peer }]) => phone.invite(peer.id));
  phone.setUp();
  phone.browse();
  const taken = television(3910);
  await wait(5100);
  expect(connected).toHaveBeenCalledTimes(1);

  for (const type of ['first', 'second', 'third']) phone.send(['tv'], { type });
  phone.send(['somebody else'], { type: 'not for this one' });
  await wait(250); // "second" is being sent
  servers.clear();
  published.clear();
  const before = [...taken];
  wires[0]!.cut();
  await wait(10_000);
  const after = television(3911);
  await wait(1000);
  expect(connected).toHaveBeenCalledTimes(2);
  expect([before, after]).toEqual([
    ['first', 'second'],
    ['second', 'third'],
  ]);

  // Messages that are still unsent when the user signs out must not be sent for the next user.
  phone.send(['tv'], { type: 'late' });
  phone.end();
  await wait(60_000);
  expect(after).not.toContain('late');
  expect(browsing).toBeNull();
});

test('reconnects when the user comes home, although Android has not reported the lost connection', async () => {
  let tell: Parameters<Lan['onNetwork']>[0] = () => {};
  lan.onNetwork = (listener) => {
    tell = listener;
    return () => {};
  };
  const atHome = { connected: true, type: 'wifi', address: '10.0.0.5' } as const;
  const connected = on(EVENTS.PEER_CONNECTED);
  const phone = new PhoneEnd();
  const closed = jest.spyOn(phone, 'onClosed');
  EventEmitterManager.addListener(EMITTER, EVENTS.PEER_FOUND, ([{ peer }]) => phone.invite(peer.id));
  phone.setUp();
  tell(atHome);
  phone.browse();
  television(3910);
  await wait(5100);
  phone.stopBrowsing();
  published.clear();
  tell({ connected: true, type: 'other' });
  expect(closed).toHaveBeenCalledTimes(1);
  television(3910);
  tell(atHome);
  await wait(5100);
  expect(connected).toHaveBeenCalledTimes(2);
  phone.end();
});

test("keeps retrying a television that doesn't respond, with pauses", async () => {
  const connect = jest.spyOn(lan, 'connect');
  const phone = new PhoneEnd();
  EventEmitterManager.addListener(EMITTER, EVENTS.PEER_FOUND, ([{ peer }]) => phone.invite(peer.id));
  phone.setUp();
  phone.browse();
  tv('QPF1234-gone', 3910);
  await wait(60_000);
  expect(connect.mock.calls.length).toBeGreaterThan(5);
  expect(connect.mock.calls.length).toBeLessThan(15);
  phone.end();
});

test('lets a television accept a phone and receive its messages', async () => {
  const data = on(EVENTS.DATA_RECEIVED);
  const phone = new PhoneEnd();
  const television = new TvEnd();
  EventEmitterManager.addListener(EMITTER, EVENTS.INVITE_RECEIVED, ([{ peer }]) => television.rsvp(peer.id, true));
  servers.set(3910, () => {}); // the first port is in use
  television.setUp();
  await wait(100);
  tv('QPF1234-tv', 3911);
  EventEmitterManager.addListener(EMITTER, EVENTS.PEER_FOUND, ([{ peer }]) => phone.invite(peer.id));
  phone.setUp();
  phone.browse();
  await wait(5100);
  const connected = on(EVENTS.PEER_CONNECTED);
  phone.send([wires[0] ? (JSON.parse(wires[0].sent[0]!) as { peer: { id: string } }).peer.id : ''], { type: 'play' });
  await wait(500);
  expect(connected).not.toHaveBeenCalled();
  expect(data).toHaveBeenCalledWith(expect.objectContaining({ data: { type: 'play' } }));
  phone.end();
  television.end();
});
