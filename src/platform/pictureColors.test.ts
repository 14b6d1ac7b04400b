import { blurhashPixels } from './blurhash';
import { mainColors } from './pictureColors';
import type { Pixel } from './pictures';

test('returns the most frequent color first, and can exclude a white background', () => {
  const many = (count: number, pixel: Pixel) => Array.from({ length: count }, () => pixel);
  const cover = [
    ...many(9, [255, 255, 255]),
    ...many(4, [200, 20, 20]),
    ...many(2, [204, 24, 24]),
    ...many(5, [0, 0, 90]),
  ];
  expect(mainColors(cover, { count: 2 })).toEqual([
    [255, 255, 255],
    [201, 21, 21],
  ]);
  expect(mainColors(cover, { noWhite: true })).toEqual([[201, 21, 21]]);
  expect(mainColors([], { count: 3 })).toEqual([]);
});

test('decodes a blurhash', () => {
  // Expected values from the format's own decoder.
  const pixels = blurhashPixels('LEHV6nWB2yk8pyo0adR*.7kCMdnj');
  expect(pixels).toHaveLength(144);
  expect([pixels[0], pixels[70], pixels[143]]).toEqual([
    [135, 164, 177],
    [135, 148, 159],
    [136, 143, 146],
  ]);
});
