import { retryScripts } from './retryScripts';

const scope = globalThis as { __loadBundleAsync?: (path: string) => Promise<void> };

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  delete scope.__loadBundleAsync;
});

test('requests a hanging script again on the next import, and fails if nothing answers', async () => {
  let arrive = () => {};
  const request = jest.fn((url: string) => new Promise<void>((done) => url.endsWith('?2') && (arrive = done)));
  scope.__loadBundleAsync = request;
  retryScripts();
  const load = scope.__loadBundleAsync;
  const ended = jest.fn();
  const use = () =>
    load('rest.js').then(
      () => ended('loaded'),
      () => ended('failed'),
    );

  void use();
  void use();
  expect(request).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(10_000);
  void use();
  expect(request.mock.lastCall).toEqual(['rest.js?2']);
  arrive();
  await jest.advanceTimersByTimeAsync(0);
  expect(ended.mock.calls).toEqual([['loaded'], ['loaded'], ['loaded']]);

  void use();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(ended).toHaveBeenLastCalledWith('failed');
});
