import type { IncomingMessage } from 'node:http';
import { senderOf, Tries } from './Tries';

test('makes a sender wait longer with each attempt after the first ten, without delaying others', async () => {
  jest.useFakeTimers();
  const tries = new Tries();
  const start = Date.now();
  const begin = (sender: string) =>
    tries.begin(sender, 'ann').then(
      () => (Date.now() - start) / 1000,
      ({ message }: Error) => message,
    );
  const seen = Promise.all([...Array.from({ length: 15 }, () => begin('stranger')), begin('owner')]);
  await jest.advanceTimersByTimeAsync(60_000);
  const wait = 'Too many tries. Please wait 31 seconds and try again.';
  expect(await seen).toEqual([...Array<number>(10).fill(0), 1, 3, 7, 15, wait, 0]);

  // Try once a minute for a day.
  let count = 0;
  for (let minute = 0; minute < 24 * 60; minute += 1) {
    const turn = begin('stranger');
    await jest.advanceTimersByTimeAsync(60_000);
    if (typeof (await turn) === 'number') count += 1;
  }
  expect(count).toBeGreaterThan(50);
  expect(count).toBeLessThan(110);
  jest.useRealTimers();
});

test.each([
  ['127.0.0.1', '127.0.0.1'],
  ['::ffff:10.1.2.3', '10.1.2.3'],
  ['2001:db8:1:2:3:4:5:6', '2001:db8:1:2'],
  ['2001:db8::7', '2001:db8:0:0'],
])('maps the IP address %s to the sender %s', (remoteAddress, sender) => {
  expect(senderOf({ socket: { remoteAddress } } as IncomingMessage)).toBe(sender);
});
