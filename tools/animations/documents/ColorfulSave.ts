import { flying, swelling, track } from '../burst';
import type { Moments, Dot, Flight, Stage } from '../burst';
import type { Color, Path, Point } from '../format';
import { closed, ellipse, resized, rounded, strip } from '../paths';
import { fill, outline, vectorLayer } from '../vector';

const MOMENTS: Moments = { start: 0, appear: 12, out: 36, faded: 72, end: 72.24 };
const at = track(0, 12, 36, 72);

const WHITE: Color = [1, 1, 1];
const YELLOW: Color = [1, 0.898, 0];
const SUN: Color = [1, 0.9, 0];
const PAPAYA: Color = [1, 0.706, 0.3608];
const DARK_ORANGE: Color = [1, 0.502, 0.2235];
const PINK: Color = [0.9961, 0.2941, 0.7137];
const HOT_PINK: Color = [1, 0.2411, 0.8786];
const ORANGE: Color = [1, 0.504, 0.225];
const BRAND_ORANGE: Color = [1, 0.4353, 0.3176];

const disc = ellipse(
  [
    [5.63, 0],
    [1.12, 2.3],
    [0.32, 3.83],
    [0, 5.75],
    [3.75, 11.17],
    [5.25, 11.48],
    [5.63, 11.49],
    [11.26, 5.74],
  ],
  [5.63, 5.745],
  5.63,
  5.745,
);

/**
 * Returns a plus with round ends, centered on the origin. Its path runs in the opposite direction from the disc's, so
 * it becomes a hole in the disc.
 */
function plus(wide: number, high: number): Path {
  const half = 0.47;
  const soft = 0.26;
  const arm = (reach: number, turn: ([x, y]: Point) => Point) => [
    { at: turn([-half, -half]) },
    { at: turn([-half, half - reach]), out: turn([0, -soft]) },
    { at: turn([0, -reach]), in: turn([-soft, 0]), out: turn([soft, 0]) },
    { at: turn([half, half - reach]), in: turn([0, -soft]) },
  ];
  return closed([
    ...arm(high / 2, (point) => point),
    ...arm(wide / 2, ([x, y]) => [-y, x]),
    ...arm(high / 2, ([x, y]) => [-x, -y]),
    ...arm(wide / 2, ([x, y]) => [y, -x]),
  ]);
}

function plusBadge() {
  const badge = track(0, 12, 36);
  const late = track(0, 12, 36.24);
  const sign = plus(6.34, 6.36);
  const smallSign = resized(sign, 0.56 / 6.34, 0.55 / 6.36, [0.5, 0.5]);
  const value = (nm: string, ty: number, v: ReturnType<typeof late>) => ({ nm, ty, v });
  const shadow = [
    value('color', 2, late([0, 0, 0, 0.25], [0, 0, 0, 0])),
    value('opacity', 0, late(64, 0)),
    value('angle', 1, late(90)),
    value('distance', 0, late(0)),
    value('blur', 0, late(8, 0)),
  ];
  return vectorLayer(
    1,
    'Plus',
    MOMENTS.end + 1,
    {
      a: badge([5.63, 5.74], [0.5, 0.5]),
      p: badge([30.38, 13.74], [28.5, 13.5]),
      s: badge([100, 100]),
      r: badge(0),
      o: late(100, 100, 0),
    },
    [
      outline(badge(disc, resized(disc, 1 / 11.26, 1 / 11.49))),
      outline(badge(resized(sign, 1, 1, [5.63, 5.745]), smallSign)),
      fill(badge(WHITE), badge(90, 0)),
    ],
    { ef: [{ ty: 25, en: 1, nm: '', ef: shadow }] },
  );
}

const bookmark = closed([
  { at: [23, 0] },
  { at: [0, 0] },
  { at: [0, 27.97], out: [0, 0.85] },
  { at: [1.53, 28.79], in: [-0.63, 0.51] },
  { at: [11.5, 20.75] },
  { at: [21.47, 28.79], out: [0.63, 0.51] },
  { at: [23, 27.97], in: [0, 0.85] },
]);

const stage = ([wide, high]: Point, place: Point, center: Point): Stage => ({
  path: resized(bookmark, wide / 23, high / 28.79),
  place,
  center,
});

const ribbon = (ind: number, nm: string, color: Color, [small, ...later]: Stage[]) =>
  swelling([ind, nm], MOMENTS, [small!, small!, ...later], [0, 0, 100, 0], [fill(at(color), at(100))]);

const upper: [Dot, Dot] = [
  [1.47, 0.73],
  [1.37, 0.68],
];
const upperGrowing: [Dot, Dot] = [
  [1.47, 0.73],
  [2.73, 1.37],
];
const lower: [Dot, Dot] = [
  [1, 0.5],
  [1, 0.5],
];
const lowerGrowing: [Dot, Dot] = [
  [1, 0.5],
  [2, 1],
];
const dot = (ind: number, flight: Flight) =>
  flying(ind, MOMENTS, { ...flight, turn: flight.dots[0][0] === 1 ? [14.08, 0] : [178.53, 188.89] });

/** The outline of the bookmark, with a gap at the upper right for the badge with the plus. */
const openBookmark = strip(
  [
    [23.6, 8.6],
    [13.4, 8.6],
    [13.4, 30.6],
    [21.6, 24.6],
    [29.8, 30.6],
    [29.8, 22.2],
  ],
  2,
  [0, 3, 1.1, 1, 1.1, 0],
);
/**
 * The upper right corner of the bookmark's outline, for the frames in which neither the badge nor the burst covers it.
 */
const corner = strip(
  [
    [23.6, 8.6],
    [29.8, 8.6],
    [29.8, 22.2],
  ],
  2,
  [0, 3, 0],
);
const fullBookmark = rounded(
  [
    [13.4, 8.6],
    [29.8, 8.6],
    [29.8, 30.6],
    [21.6, 24.6],
    [13.4, 30.6],
  ],
  [3, 3, 1.1, 1.01, 1.1],
  1,
);
const middle: Point = [21.6, 19.6];
const resting = (path: Path): Stage => ({ path, place: middle, center: middle });
const saved = (size: number) =>
  resting(resized(fullBookmark, size, size, [middle[0] * (1 - size), middle[1] * (1 - size)]));

/** The save button: an outlined bookmark with a plus, a burst of ribbons and dots, and a filled bookmark. */
export const ColorfulSave = {
  nm: 'Colorful Save solid 1',
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op: MOMENTS.end,
  w: 44,
  h: 40,
  ddd: 0,
  meta: { g: 'LottieFiles Figma v51' },
  assets: [],
  layers: [
    plusBadge(),
    ribbon(2, 'RibbonY', YELLOW, [
      stage([1, 1.28], [22, 19.64], [0.5, 0.64]),
      stage([7, 8.94], [22.5, 17.5], [3.5, 4.5]),
      stage([22.97, 29.32], [22.48, 20.77], [11.48, 14.77]),
    ]),
    dot(3, { name: 'dot-16', colors: [PINK, HOT_PINK], from: [33.18, 12.75], to: [37.9, 5.86], dots: upper }),
    ribbon(4, 'RibbonO', PAPAYA, [
      stage([1, 1.2], [22, 19.6], [0.5, 0.6]),
      stage([14.68, 17.58], [22.34, 18.85], [7.34, 8.85]),
      stage([23, 28.79], [21.5, 20.5], [11.5, 14.5]),
    ]),
    dot(5, { name: 'dot-15', colors: [ORANGE, BRAND_ORANGE], from: [12.75, 10.75], to: [8.62, 5.12], dots: upper }),
    ribbon(6, 'RibbonDO', DARK_ORANGE, [
      stage([1, 1.2], [22, 19.6], [0.5, 0.6]),
      stage([22.97, 27.51], [22.49, 19.85], [11.49, 13.85]),
      stage([23, 28.79], [21.5, 20.5], [11.5, 14.5]),
    ]),
    dot(7, { name: 'dot-14', colors: [WHITE], from: [23.18, 28.75], to: [23.48, 34.12], dots: upperGrowing }),
    dot(8, { name: 'dot-13', colors: [DARK_ORANGE], from: [31.75, 14.25], to: [39.1, 2.59], dots: upperGrowing }),
    dot(9, { name: 'dot-12', colors: [SUN], from: [14.26, 12.18], to: [5.56, 3.56], dots: upperGrowing }),
    dot(10, { name: 'dot-11', colors: [PAPAYA], from: [21.75, 30.25], to: [20.78, 32.78], dots: upper }),
    dot(11, { name: 'dot-06', colors: [PINK, HOT_PINK], from: [13.61, 25.33], to: [7.5, 26.5], dots: lower }),
    dot(12, { name: 'dot-05', colors: [ORANGE, BRAND_ORANGE], from: [31.34, 27.82], to: [36.5, 26.5], dots: lower }),
    dot(13, { name: 'dot-04', colors: [WHITE], from: [24.61, 11.33], to: [21, 2], dots: lowerGrowing }),
    dot(14, { name: 'dot-03', colors: [DARK_ORANGE], from: [14.82, 24.61], to: [7, 29], dots: lowerGrowing }),
    dot(15, { name: 'dot-02', colors: [SUN], from: [30.61, 26.61], to: [39, 28], dots: lowerGrowing }),
    swelling(
      [16, 'Saved'],
      MOMENTS,
      [saved(0.3), saved(0.3), saved(0.93), saved(1)],
      [0, 0, 100, 100],
      [fill(at(PAPAYA), at(100))],
    ),
    swelling([17, 'Not saved'], MOMENTS, [resting(openBookmark)], [100, 100, 0, 0], [fill(at(WHITE), at(100))]),
    swelling([18, 'Corner'], MOMENTS, [resting(corner)], [0, 100, 0, 0], [fill(at(WHITE), at(100))]),
  ],
};
