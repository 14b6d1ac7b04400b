import { pageFollower } from './pageFollower';

test('changes the page halfway to the next one, and reports when it comes to rest', () => {
  jest.useFakeTimers();
  const log: string[] = [];
  const listener = { onIndex: (at: number) => log.push(`sees ${at}`), onRest: (at: number) => log.push(`rests ${at}`) };
  const { moved, shift } = pageFollower({ listener });

  moved(0.4);
  jest.runAllTimers();
  expect(log).toEqual([]); // A finger holds the page there.
  moved(0.6);
  moved(1.001);
  moved(1);
  jest.runAllTimers();
  moved(1.2);
  moved(1); // Back on the same page: no events.
  jest.runAllTimers();
  expect(log).toEqual(['sees 1', 'rests 1']);

  shift(3); // Three pages were added above.
  moved(4);
  jest.runAllTimers();
  expect(log).toHaveLength(2);
  jest.useRealTimers();
});
