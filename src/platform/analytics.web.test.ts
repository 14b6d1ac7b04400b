type Batch = { url: string; events: { name?: string; call?: string; props?: object }[] };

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
  await attribution.init(allowed);
  appEvents.event('After it');
  product.track('Own');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent.map(({ url }) => url.split('/').at(-1))).toEqual(channels);
});
