import { NumberHelper } from '@/core/NumberHelper';
import { starType } from '@/ui/kit/StarRatingStatic';

test.each([
  [3.3, 'full full full half empty'],
  [3.25, 'full full full empty empty'],
  [4.9, 'full full full full half'],
  [0, 'empty empty empty empty empty'],
  [5, 'full full full full full'],
])('displays a rating of %d as stars: %s', (rating, stars) => {
  expect([1, 2, 3, 4, 5].map((star) => starType(star, rating)).join(' ')).toBe(stars);
});

test.each([
  [950, '950'],
  [994, '994'],
  [995, '1K'],
  [1000, '1K'],
  [1500, '1.5K'],
  [9999, '10K'],
  [12345, '12.3K'],
  [994_999, '995K'],
  [1_234_567, '1.2M'],
  [2e9, '2B'],
  [1e15, '1000T'],
  [-1500, '-1.5K'],
  [null, '0'],
])('abbreviates %p as %s', (number, short) => {
  expect(NumberHelper.abbreviateNumber(number)).toBe(short);
});
