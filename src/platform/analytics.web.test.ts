// The real one can't be loaded a second time.
jest.mock('./randomId', () => ({ randomId: () => String(Math.random()) }));

type Batch = { url: string; events: { name?: string; call?: string; props?: object; eventId?: string }[] };

const sent: Batch[] = [];
let online = true;

/** The app as it starts: storage stays, everything else is new. */
function start() {
  jest.resetModules();
  return require('./analytics') as typeof import('./analytics');
}

beforeEach(() => {
  jest.useFakeTimers();
  process.env.EXPO_PUBLIC_COLLECTOR_URL = 'https://collector.example';
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (!online) throw new TypeError('offline');
    sent.push({ url: String(url), ...(JSON.parse(String(init?.body)) as { events: [] }) });
    return { status: 200 } as Response;
  });
});
afterEach(() => {
  jest.useRealTimers();
  delete process.env.EXPO_PUBLIC_COLLECTOR_URL;
});

test('events wait for the connection and then arrive in order, once, each kind at its own address', async () => {
  const { product, marketing } = start();
  online = false;
  product.track('One');
  marketing.event('Campaign');
  product.track('Two');
  await jest.advanceTimersByTimeAsync(10_000);
  online = true;
  product.track('Three');
  await jest.advanceTimersByTimeAsync(60_000);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent.map(({ url, events }) => [url, events.map(({ name, call }) => name ?? call)])).toEqual([
    ['https://collector.example/product', ['One', 'Two', 'Three']],
    ['https://collector.example/marketing', ['event']],
  ]);
});

test('super properties ride on later events, after a restart too, until the person has signed out', async () => {
  start().product.registerSuper({ 'User Type': 'expert' });
  const { product } = start();
  await product.init('token');
  product.track('Opened', { Tab: 'Books' });
  product.reset();
  product.track('Left');
  sent.length = 0;
  await jest.advanceTimersByTimeAsync(10_100);
  expect(sent[0]?.events.map(({ props }) => props)).toEqual([{ 'User Type': 'expert', Tab: 'Books' }, {}]);
});

test('a campaign hears of its event in a moment, and a press does not wait for that', async () => {
  const { product, marketing } = start();
  sent.length = 0;
  product.track('Saved');
  marketing.event('Saved');
  marketing.flush();
  expect(fetch).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1000);
  expect(sent.map(({ url }) => url.split('/').at(-1))).toEqual(['product', 'marketing']);
});

test.each([
  [true, ['attribution', 'appEvents', 'product']],
  [false, ['product']],
])('services that follow people across apps hear of them only when they may: %s', async (allowed, channels) => {
  const { appEvents, attribution, product } = start();
  sent.length = 0;
  attribution.setUserId('ann');
  appEvents.event('Before the answer');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent).toEqual([]);
  await attribution.init(allowed, { devKey: '', isDebug: true });
  appEvents.event('After it');
  product.track('Own');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent.map(({ url }) => url.split('/').at(-1))).toEqual(channels);
});

test('what can’t be sent holds up nothing else: only that part of it is lost', async () => {
  const { product } = start();
  const loop: Record<string, unknown> = { title: 'Dune', pages: 10n };
  loop.self = loop;
  sent.length = 0;
  const unreadable = {
    get title() {
      throw new Error('gone');
    },
  };
  product.track('Unreadable', { item: unreadable });
  product.track('Loop', { item: loop, again: [loop] });
  product.track('Next');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(sent.map(({ events }) => events.map(({ name, props }) => [name, props]))).toEqual([
    [
      ['Loop', { item: { title: 'Dune', pages: '10' }, again: [{ title: 'Dune', pages: '10' }] }],
      ['Next', {}],
    ],
  ]);
});

test('what waits when the page closes goes first the next time, under the same ids', async () => {
  const hidden = jest.spyOn(document, 'visibilityState', 'get');
  const { product } = start();
  online = false;
  sent.length = 0;
  product.track('Before');
  product.track('Last');
  hidden.mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  await jest.advanceTimersByTimeAsync(10);
  const kept = localStorage.getItem('platform:events') ?? '';
  hidden.mockReturnValue('visible');

  online = true;
  start().product.track('After');
  await jest.advanceTimersByTimeAsync(10_000);
  const arrived = sent.flatMap(({ events }) => events);
  expect(arrived.map(({ name }) => name).slice(0, 3)).toEqual(['Before', 'Last', 'After']);
  expect(arrived.slice(0, 2).every(({ eventId }) => kept.includes(eventId!))).toBe(true);
  expect(localStorage.getItem('platform:events')).toBe('[]');
});
