import { shareInWindow, watchShare } from './visibility';

const WINDOW = { width: 400, height: 800 };

test.each([
  ['wholly inside', { x: 0, y: 100, width: 400, height: 200 }, 1],
  ['half below the edge', { x: 0, y: 700, width: 400, height: 200 }, 0.5],
  ['a corner of it', { x: -100, y: -100, width: 200, height: 200 }, 0.25],
  ['far above', { x: 0, y: -900, width: 400, height: 200 }, 0],
  ['without a size', { x: 0, y: 0, width: 0, height: 0 }, 0],
])('returns the visible share of a box: %s', (_name, box, share) => {
  expect(shareInWindow(box, WINDOW)).toBe(share);
});

test('reports the first view once, and every entry and exit', () => {
  const told: string[] = [];
  const listeners = {
    onSeen: () => void told.push('seen'),
    onEnter: () => void told.push('enter'),
    onLeave: () => void told.push('leave'),
  };
  const tell = watchShare(() => listeners);
  [0, 0.49, 0.5, 1, 0.7, 0.2, 0, 0.9].forEach(tell);
  expect(told).toEqual(['seen', 'enter', 'leave', 'enter']);
});
