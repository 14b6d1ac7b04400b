import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { dialogs } from '@/platform/dialogs';
import { lan, type UdpSocket } from '@/platform/lan';
import { RokuService as roku } from './RokuService';
import { StreamingServiceHelper } from './StreamingServiceHelper';

jest.mock('@/platform/lan', () => ({ lan: {} }));

const INFO = `<?xml version="1.0"?><device-info>
  <udn>1</udn><user-device-name>Ann &amp; Ben&#39;s</user-device-name><user-device-name>Second</user-device-name>
</device-info>`;
const APPS = '<apps><app id="12" type="appl">Netflix</app><app id="13">Prime Video</app><app id="14"/></apps>';
const PLAYER = 'HTTP/1.1 200 OK\r\nST: roku:ecp\r\nLOCATION: HTTP://10.0.0.9:8060/\r\n\r\n';

const asked: string[] = [];
let status = 200;
let hear: Parameters<UdpSocket['onMessage']>[0];
const answer = (text: string, host = '10.0.0.9') => {
  hear(text, { host, port: 1900 });
  return jest.advanceTimersByTimeAsync(0);
};
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);

beforeEach(async () => {
  jest.useFakeTimers();
  asked.length = 0;
  status = 200;
  Object.assign(lan, {
    openUdp: async () => ({
      send: async () => {},
      onMessage: (listener: typeof hear) => (hear = listener),
      close() {},
    }),
    async request(method: string, url: string) {
      asked.push(`${method} ${url}`);
      return { status, text: url.endsWith('apps') ? APPS : INFO };
    },
  });
  StreamingServiceHelper.initializeValuesFromConfig({
    netflix: { id: 'Netflix', rokuName: 'Netflix' },
    prime: { id: 'Amazon', rokuName: 'Prime Video' },
  });
  roku.end();
  roku.setup();
  await wait(0);
});

test('accepts only players whose URL is valid and matches the sender', async () => {
  await answer(PLAYER.replace('roku:ecp', 'upnp:rootdevice'));
  await answer(PLAYER, '10.0.0.66');
  await answer(PLAYER.replace('HTTP:', 'https:'));
  await answer('LOCATION:http://10.0.0.9/');
  expect([roku.isConnected(), roku.getDeviceName(), asked]).toEqual([false, 'Roku', []]);
  await answer(PLAYER);
  expect([roku.isConnected(), roku.getDeviceName()]).toEqual([true, "Ann & Ben's"]);
  roku.end();
  await answer(PLAYER);
  expect(roku.isConnected()).toBe(false);
});

test('opens the remote once the player has accepted the search', async () => {
  const opened = jest.fn();
  EventEmitterManager.addListener(null, Constants.ROKU.ACTIVATE_REMOTE, opened);
  await answer(PLAYER);
  roku.launchSearch({ provider_name: 'Netflix' }, { title: 'Tom & Jerry?', categories: ['Movies', 'Shows'] });
  await wait(600);
  expect(asked.at(-1)).toBe(
    'POST http://10.0.0.9:8060/search/browse?launch=true&match-any=true&title=Tom%20%26%20Jerry%3F&type=movie&provider-id=12',
  );
  expect(opened).toHaveBeenCalledTimes(1);
  status = 500;
  const failed = jest.fn();
  roku.launchSearch({ provider_name: 'Nowhere' }, {}, failed);
  await wait(600);
  expect(asked.at(-1)).toMatch(/match-any=true&type=tv-show$/);
  expect([opened, failed].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test.each([
  ['Netflix', 'https://netflix.example/title/80', 'Movies', 'launch/12?contentID=80&mediaType=movie'],
  ['Netflix', 'https://netflix.example/title/', 'Movies', 'launch/12'],
  ['Amazon', 'https://amazon.example/dp/B0?ref=a/b', 'Shows', 'launch/13?contentID=B0&mediaType=series'],
])('opens the %s channel for %s', async (service, url, category, path) => {
  await answer(PLAYER);
  const done = jest.fn();
  roku.launchApp({ provider_name: service, formats: [{ links: [{ type: 'web', url }] }] }, category, done);
  await wait(600);
  expect(asked.at(-1)).toBe(`POST http://10.0.0.9:8060/${path}`);
  expect(done.mock.calls).toEqual([[true]]);
});

test('sends only the first and last of several quick key presses', async () => {
  await answer(PLAYER);
  asked.length = 0;
  roku.pressUp();
  roku.pressDown();
  roku.pressOK();
  await wait(100);
  expect(asked.map((one) => one.split('/').at(-1))).toEqual(['Up', 'Select']);
});

test('explains how to allow commands if the player refuses them', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockReturnValue();
  await answer(PLAYER);
  status = 403;
  const notFound = jest.fn();
  roku.launchSearch({ provider_name: 'Netflix' }, {}, notFound);
  await wait(600);
  roku.pressUp();
  await wait(100);
  expect(alert.mock.calls.map(([title]) => title)).toEqual(
    Array(2).fill("Ann & Ben's doesn’t accept commands from Korvanta"),
  );
  expect(notFound).not.toHaveBeenCalled();
});

test('keeps the name of the latest player if an earlier one responds more slowly', async () => {
  const { request } = lan;
  lan.request = async (method, url) => {
    const isFirst = url.includes('10.0.0.9');
    if (isFirst) await new Promise((resolve) => setTimeout(resolve, 100));
    const name = isFirst ? 'Bedroom' : 'Kitchen';
    return url.endsWith('apps')
      ? request(method, url)
      : { status, text: `<user-device-name>${name}</user-device-name>` };
  };
  await answer(PLAYER);
  await answer(PLAYER.replace('10.0.0.9', '10.0.0.8'), '10.0.0.8');
  await wait(200);
  expect(roku.getDeviceName()).toBe('Kitchen');
});
