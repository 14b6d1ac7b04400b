import { webTable } from './webTable';

test('fails at once if the browser doesn’t open the database, and recovers if it opens later', async () => {
  jest.useFakeTimers();
  const opening = { onsuccess: () => {}, result: {} as unknown };
  globalThis.indexedDB = { open: () => opening } as never;
  const table = webTable('values');
  const read = async () => {
    const ended = jest.fn();
    table.get('a').then(ended, () => ended('failed'));
    await jest.advanceTimersByTimeAsync(0);
    return ended;
  };
  const first = await read();
  await jest.advanceTimersByTimeAsync(3000);
  expect(first).toHaveBeenCalledWith('failed');
  expect(await read()).toHaveBeenCalledWith('failed');

  const request = { result: 'stored', onsuccess: () => {} };
  const get = () => {
    setTimeout(() => request.onsuccess());
    return request;
  };
  opening.result = { transaction: () => ({ objectStore: () => ({ get }) }) };
  opening.onsuccess();
  await jest.advanceTimersByTimeAsync(0);
  expect(await read()).toHaveBeenCalledWith('stored');
  jest.useRealTimers();
});
