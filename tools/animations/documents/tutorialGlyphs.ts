import { shape } from '../film';
import type { Path, Point } from '../format';
import { inset, rounded, strip } from '../paths';

// The icons for the three actions on the tutorial's card, each in a single color.

type Color = readonly number[];

const LINE = 40;

const part = (nm: string, paths: Path[], color: Color, at?: Point) =>
  shape.group(nm, [...paths.map((path, n) => shape.path(`Path ${n + 1}`, path)), shape.fill('Fill 1', color)], at);

/** Reverses a path, so that it becomes a hole in the path around it. */
const hole = ({ c, v, i, o }: Path): Path => ({
  c,
  v: [...v].reverse(),
  i: [...o].reverse(),
  o: [...i].reverse(),
});

export const cross = (color: Color) => [
  part(
    'X',
    [
      strip(
        [
          [-125.5, -127],
          [125.5, 127],
        ],
        LINE,
      ),
      strip(
        [
          [125.5, -127],
          [-125.5, 127],
        ],
        LINE,
      ),
    ],
    color,
  ),
];

const ribbon: Point[] = [
  [-175.4, -196.8],
  [142.1, -196.8],
  [142.1, 218],
  [-16.6, 74.8],
  [-175.4, 218],
];
const softRibbon = [24, 24, 17, 1, 17];

export const bookmark = (color: Color, isFull: boolean) => {
  const inner = hole(rounded(inset(ribbon, LINE), [4, 4, 1, 1, 1]));
  return [part('Bookmark', [rounded(ribbon, softRibbon), ...(isFull ? [] : [inner])], color)];
};

const c = Math.SQRT1_2;
/** Rotates a point by 45 degrees, so that the coordinates below can describe a horizontal megaphone. */
const raised = ([x, y]: Point): Point => [(x + y) * c, (y - x) * c];
const cone: Point[] = (
  [
    [-218, -58],
    [118, -132],
    [118, 132],
    [-218, 58],
  ] satisfies Point[]
).map(raised);
const loop: Point[] = (
  [
    [-112, 74],
    [-92, 160],
    [-8, 160],
    [2, 100],
  ] satisfies Point[]
).map(raised);

export const megaphone = (color: Color, isFull: boolean) => {
  const inner = hole(rounded(inset(cone, LINE), 6));
  const sound = (n: number, [x, y]: Point, at: Point) =>
    part(
      `Sound ${n}`,
      [
        strip(
          [
            [-x, -y],
            [x, y],
          ],
          LINE,
        ),
      ],
      color,
      at,
    );
  return [
    sound(1, [0, 25], [2328.257, 926.861]),
    sound(2, [25, 0], [2430.788, 1028.101]),
    sound(3, [18, -18], [2385.079, 973.641]),
    part(
      'Horn',
      [rounded(cone, 28), ...(isFull ? [] : [inner]), strip(loop, LINE, [0, 40, 40, 0])],
      color,
      [2248.137, 1111.15],
    ),
  ];
};
