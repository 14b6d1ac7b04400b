// The real module can't be loaded twice.
jest.mock('./randomId', () => ({ randomId: () => String(Math.random()) }));

type Batch = { url: string; events: { name?: string; call?: string; props?: object; eventId?: string }[] };

const sent: Batch[] = [];
let online = true;

/** Restarts the app with the same storage. */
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

test('queues events while offline, then sends them once and in order to their own endpoints', async () => {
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

test.each([429, 503])('resends events that a busy collector has rejected with status %i', async (status) => {
  const { product } = start();
  sent.length = 0;
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce({ status } as Response);
  product.track('Busy');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent.flatMap(({ events }) => events.map(({ name }) => name))).toEqual(['Busy']);
});

test('sends the events of the other services while one service fails', async () => {
  const { marketing, product } = start();
  sent.length = 0;
  const deliver = jest.mocked(fetch).getMockImplementation()!;
  jest
    .mocked(fetch)
    .mockImplementation(async (url, init) =>
      String(url).endsWith('/marketing') ? ({ status: 500 } as Response) : deliver(url, init),
    );
  marketing.event('Campaign');
  product.track('Own');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent.flatMap(({ events }) => events.map(({ name }) => name))).toEqual(['Own']);
  jest.mocked(fetch).mockImplementation(deliver);
  await jest.advanceTimersByTimeAsync(5 * 60_000);
  expect(sent.at(-1)?.url).toMatch(/marketing$/);
});

test('adds super properties to later events until sign-out, even after a restart', async () => {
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

test('sends an event that can trigger a campaign soon after the press, but not during it', async () => {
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
])('sends events to tracking services only if allowed: %s', async (allowed, channels) => {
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

test('sends events with circular references, and discards only those that can’t be read', async () => {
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

test('resends events that were pending when the page closed, with the same ids', async () => {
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

test('discards pending events for tracking services once the user has withdrawn permission', async () => {
  const hidden = jest.spyOn(document, 'visibilityState', 'get');
  const before = start();
  await before.attribution.init(true, { devKey: '', isDebug: true });
  online = false;
  before.appEvents.event('Allowed');
  before.product.track('Own');
  hidden.mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  await jest.advanceTimersByTimeAsync(10);
  hidden.mockReturnValue('visible');
  jest.clearAllTimers(); // The app was closed.

  online = true;
  sent.length = 0;
  const { attribution, product } = start();
  product.track('Before the answer');
  await jest.advanceTimersByTimeAsync(10_000);
  await attribution.init(false, { devKey: '', isDebug: true });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(sent.map(({ url }) => url.split('/').at(-1))).toEqual(['product']);
  expect(localStorage.getItem('platform:events')).toBe('[]');
});
