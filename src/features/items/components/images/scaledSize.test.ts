import { scaledSize } from './scaledSize';

const poster = { width: 500, height: 750 };

test.each([
  ['derives the height from the width', { width: 104 }, poster, { width: 104, height: 156, isCut: false }],
  ['derives the width from the height', { height: 75 }, poster, { width: 50, height: 75, isCut: false }],
  ['crops an image that is too tall', { width: 104, maxHeight: 120 }, poster, { width: 104, height: 120, isCut: true }],
  [
    'crops only the height if both limits apply',
    { maxWidth: 100, maxHeight: 100 },
    poster,
    { width: 500, height: 100, isCut: true },
  ],
  [
    'uses a given size without the size of the image',
    { width: 8, height: 9 },
    undefined,
    { width: 8, height: 9, isCut: false },
  ],
  ['returns undefined if the size of the image is needed but unknown', { width: 104 }, undefined, undefined],
])('%s', (_name, limits, natural, size) => {
  expect(scaledSize(limits, natural)).toEqual(size);
});
