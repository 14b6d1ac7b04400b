import { flying, swelling, track } from '../burst';
import type { Moments, Dot, Flight, Stage } from '../burst';
import type { Color, Path, Point } from '../format';
import { closed, resized } from '../paths';
import { fill, stroke } from '../vector';

const MOMENTS: Moments = { start: 0, appear: 6, out: 18, faded: 36, end: 36.12 };
const at = track(0, 6, 18, 36);

const WHITE: Color = [1, 1, 1];
const ORANGE: Color = [1, 0.502, 0.2235];
const PINK: Color = [1, 0.2411, 0.8786];
const BLUE: Color = [0.3429, 0.9566, 1];
const PURPLE: Color = [0.5553, 0.0922, 0.919];
const DOT_ORANGE: Color = [1, 0.504, 0.225];
const YELLOW: Color = [1, 0.9, 0];
const LIKED: Color = [0.9961, 0.2941, 0.7137];

/** A heart, 2.8 wide and 2.44 high. */
const heart = closed([
  { at: [1.587, 2.376], in: [0.012, -0.012], out: [-0.1, 0.085] },
  { at: [1.213, 2.376], in: [0.1, 0.085], out: [-0.006, -0.006] },
  { at: [1.195, 2.357], in: [0.006, 0.006], out: [-0.75, -0.66] },
  { at: [0, 0.73], in: [0, 0.46], out: [0, -0.24] },
  { at: [0.327, 0.139], in: [-0.2, 0.135], out: [0.36, -0.235] },
  { at: [1.4, 0.287], in: [-0.24, -0.34], out: [0.24, -0.34] },
  { at: [2.473, 0.139], in: [-0.36, -0.235], out: [0.2, 0.135] },
  { at: [2.8, 0.73], in: [0, -0.24], out: [0, 0.46] },
  { at: [1.605, 2.367], in: [0.75, -0.66], out: [-0.006, 0.003] },
]);

const small: Stage = { path: heart, center: [1.5, 1.32], place: [21.6, 19.42] };
const stage = (size: number, place: Point, center: Point): Stage => ({ path: resized(heart, size), place, center });
const burst = (ind: number, nm: string, color: Color, widths: [number, ...number[]], later: Stage[]) =>
  swelling(
    [ind, nm],
    MOMENTS,
    [small, { ...small, place: [21.7, 19.52] }, ...later],
    [0, 0, 100, 0],
    [stroke(at(color), at(...widths), at(100)), fill(at(color), at(100))],
  );

const still: [Dot, Dot] = [
  [1, 0.5],
  [1, 0.5],
];
const growing: [Dot, Dot] = [
  [1, 0.5],
  [2, 1],
];
const dot = (ind: number, flight: Flight) => flying(ind, MOMENTS, flight);

const blue = stage(10.2, [23.33, 20.52], [15.31, 13.5]);

const icon = (size: number): Stage => {
  const path: Path = resized(heart, size);
  return { path, center: [1.4 * size, 1.22 * size], place: [22, 20] };
};

/** The like button: an outlined heart, a burst of hearts and dots, and a filled heart. */
export const ColorfulLike = {
  nm: 'Colorful Like',
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op: MOMENTS.end,
  w: 44,
  h: 40,
  ddd: 0,
  meta: { g: 'LottieFiles Figma v46' },
  assets: [],
  layers: [
    burst(
      1,
      'colororange',
      ORANGE,
      [1, 1, 1, 2.12],
      [stage(3, [22.8, 19.27], [4.5, 3.97]), stage(10.58, [23.56, 21.06], [15.87, 14])],
    ),
    burst(
      2,
      'colorpink',
      PINK,
      [1, 1, 1.53, 2.07],
      [stage(7.67, [23.27, 19.91], [11.5, 10.14]), stage(10.33, [23.53, 20.7], [15.5, 13.67])],
    ),
    burst(3, 'colorblue', BLUE, [1, 1, 2.04, 2.04], [blue, blue]),
    swelling(
      [4, 'liked'],
      MOMENTS,
      [icon(3), icon(3), icon(8.4), icon(7.4)],
      [0, 0, 100, 100],
      [stroke(at(LIKED), at(2), at(100)), fill(at(LIKED), at(100))],
    ),
    swelling([5, 'not liked'], MOMENTS, [icon(7.4)], [100, 100, 0, 0], [stroke(at(WHITE), at(2), at(100))]),
    dot(6, { name: 'dot-11', colors: [YELLOW], from: [17.5, 14.5], to: [9, 9], dots: growing }),
    dot(7, { name: 'dot-10', colors: [BLUE], from: [26.5, 14.5], to: [34.5, 8.5], dots: growing }),
    dot(8, { name: 'dot-09', colors: [PINK], from: [14.5, 19.5], to: [5, 18.5], dots: still }),
    dot(9, { name: 'dot-08', colors: [PURPLE], from: [29.5, 18.5], to: [39, 17.5], dots: still }),
    dot(10, { name: 'dot-07', colors: [WHITE], from: [22.5, 27.5], to: [22.5, 36], dots: still }),
    dot(11, { name: 'dot-06', colors: [PURPLE], from: [15.5, 25.5], to: [11.5, 29.67], dots: still }),
    dot(12, { name: 'dot-05', colors: [DOT_ORANGE], from: [29.5, 24.5], to: [32.5, 27.67], dots: still }),
    dot(13, { name: 'dot-04', colors: [WHITE], from: [21.5, 12.5], to: [21, 4.17], dots: growing }),
    dot(14, { name: 'dot-03', colors: [BLUE], from: [16.5, 24.5], to: [11, 32.17], dots: growing }),
    dot(15, { name: 'dot-02', colors: [YELLOW], from: [28.5, 23.5], to: [35, 29.17], dots: growing }),
    dot(16, { name: 'dot-01', colors: [PINK], from: [22.5, 11.5], to: [22.5, 5.67], dots: still }),
  ],
};
