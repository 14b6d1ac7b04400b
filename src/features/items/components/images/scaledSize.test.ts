import { scaledSize } from './scaledSize';

const poster = { width: 500, height: 750 };

test.each([
  ['its height follows from its width', { width: 104 }, poster, { width: 104, height: 156, isCut: false }],
  ['its width from its height', { height: 75 }, poster, { width: 50, height: 75, isCut: false }],
  [
    'too tall: cut, as wide as before',
    { width: 104, maxHeight: 120 },
    poster,
    { width: 104, height: 120, isCut: true },
  ],
  [
    'both limits: only the height is cut',
    { maxWidth: 100, maxHeight: 100 },
    poster,
    { width: 500, height: 100, isCut: true },
  ],
  ['both sides given: nothing to wait for', { width: 8, height: 9 }, undefined, { width: 8, height: 9, isCut: false }],
  ['unknown', { width: 104 }, undefined, undefined],
])('%s', (_name, limits, natural, size) => {
  expect(scaledSize(limits, natural)).toEqual(size);
});
