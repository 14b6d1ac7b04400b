import { pageFollower } from './pageFollower';

test('a page is in view from the middle on, and at rest when it stands still in its place', () => {
  jest.useFakeTimers();
  const log: string[] = [];
  const listener = { onIndex: (at: number) => log.push(`sees ${at}`), onRest: (at: number) => log.push(`rests ${at}`) };
  const { moved, shift } = pageFollower({ listener });

  moved(0.4);
  jest.runAllTimers();
  expect(log).toEqual([]); // a finger holds it there
  moved(0.6);
  moved(1.001);
  moved(1);
  jest.runAllTimers();
  moved(1.2);
  moved(1); // back to where it was: nothing new
  jest.runAllTimers();
  expect(log).toEqual(['sees 1', 'rests 1']);

  shift(3); // others have come above
  moved(4);
  jest.runAllTimers();
  expect(log).toHaveLength(2);
  jest.useRealTimers();
});
