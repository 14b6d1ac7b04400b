import { layer, LAYER, numbers, shape, sizes, track } from '../film';
import type { Ease, Point } from '../format';
import { circle, closed, resized, strip } from '../paths';

const soft: Ease = [0.35, 0, 0.25, 1];
const bounce: Ease = [0.3, 0, 0.3, 1];
const END_FRAME = 121;

const GROUND = [1, 0.4353, 0.3176, 1];
const ORANGE = [1, 0.502, 0.2235, 1];
const DEEP = [0.902, 0.322, 0.192, 1];
const LIGHT = [1, 0.706, 0.3608, 1];
const PINK = [0.9961, 0.2941, 0.7137, 1];

const disc = (size: number) => resized(circle(size), 1, 1, [-size / 2, -size / 2]);

/** The bell. It swings around the origin, which is just above its top. */
const body = closed([
  { at: [0, 8], in: [-5, 0], out: [5, 0] },
  { at: [9, 17], in: [0, -5], out: [20, 5] },
  { at: [42, 58], in: [0, -22], out: [0, 24] },
  { at: [56, 92], in: [-13, -9], out: [5, 4] },
  { at: [51, 104], in: [6, 0] },
  { at: [-51, 104], out: [-6, 0] },
  { at: [-56, 92], in: [-5, 4], out: [13, -9] },
  { at: [-42, 58], in: [0, 24], out: [0, -22] },
  { at: [-9, 17], in: [-20, 5], out: [0, -5] },
]);
const gleam = strip(
  [
    [-27, 64],
    [-25, 50],
    [-17, 39],
  ],
  7,
  10,
);

const swing = (size: number): [frame: number, angle: number][] =>
  [0, 1, -0.85, 0.65, -0.45, 0.25, -0.1, 0].map((share, n) => [18 + n * 9, share * size]);

const part = (
  ind: number,
  nm: string,
  paths: ReturnType<typeof disc>[],
  color: number[],
  ks: object,
  parent?: number,
) =>
  layer({
    ind,
    ty: LAYER.shape,
    nm,
    op: END_FRAME,
    ks,
    ...(parent && { parent }),
    shapes: [
      shape.group(nm, [...paths.map((path, n) => shape.path(`Path ${n + 1}`, path)), shape.fill('Fill 1', color)]),
    ],
  });

/** Returns a sound wave next to the bell, visible while it rings. */
const wave = (ind: number, side: 1 | -1, reach: number, start: number) => {
  const bend: Point[] = [
    [side * (reach - 6), -24],
    [side * (reach + 2), 0],
    [side * (reach - 6), 24],
  ];
  return part(ind, `Wave ${ind}`, [strip(bend, 7, 40)], LIGHT, {
    position: [150, 118],
    opacity: numbers([
      [start, 0],
      [start + 8, 100],
      [start + 34, 100],
      [start + 48, 0],
    ]),
    scale: sizes(
      [
        [start, 86],
        [start + 16, 100],
      ],
      soft,
    ),
  });
};

const PIVOT: Point = [150, 54];

/** A ringing bell with a badge for a new message. */
export const NotificationPermission = {
  v: '5.5.9',
  fr: 60,
  ip: 0,
  op: 120,
  w: 300,
  h: 250,
  nm: 'Notification bell',
  ddd: 0,
  assets: [],
  layers: [
    part(1, 'Badge', [disc(34)], PINK, {
      position: [191, 82],
      scale: sizes(
        [
          [78, 0],
          [90, 118],
          [98, 94],
          [106, 100],
        ],
        bounce,
      ),
    }),
    part(2, 'Gleam', [gleam], LIGHT, {}, 3),
    part(3, 'Bell', [body], ORANGE, { position: PIVOT, rotation: numbers(swing(12), soft) }),
    part(
      4,
      'Clapper',
      [disc(30)],
      DEEP,
      {
        position: track(
          [
            [18, [0, 106]],
            [27, [-13, 104]],
            [36, [12, 104]],
            [45, [-9, 105]],
            [54, [6, 106]],
            [63, [-3, 106]],
            [72, [0, 106]],
          ],
          soft,
        ),
      },
      3,
    ),
    wave(5, 1, 88, 22),
    wave(6, -1, 88, 22),
    wave(7, 1, 106, 30),
    wave(8, -1, 106, 30),
    part(9, 'Ground', [disc(210)], GROUND, {
      position: [150, 125],
      opacity: 14,
      scale: sizes(
        [
          [0, 82],
          [20, 100],
        ],
        soft,
      ),
    }),
  ],
  markers: [],
};
