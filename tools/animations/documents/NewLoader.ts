import { EASE_IN, timeline } from '../format';
import type { Color, Path, Point } from '../format';
import { closed } from '../paths';
import { fill, outline, vectorLayer } from '../vector';

const ORANGE: Color = [1, 0.4871, 0.3802];
const RESTING_ORANGE: Color = [1, 0.4863, 0.3804];
const PINK: Color = [1, 0.4181, 0.7659];
const RESTING_PINK: Color = [1, 0.4196, 0.7647];
const TEAL: Color = [0.0392, 0.6118, 0.7294];
const MAGENTA: Color = [0.9961, 0.2941, 0.7137];

/**
 * Returns a four-pointed star. Its tips are half circles with the radius `d`. `h` and `q` are the lengths of the Bézier
 * handles on the tips and on the curves between them.
 */
function star(size: number, d: number, h: number, q: number): Path {
  const c = size / 2;
  const far = size - d;
  const up: Point = [0, -h];
  const down: Point = [0, h];
  const back: Point = [-h, 0];
  const on: Point = [h, 0];
  return closed(
    [
      { at: [c, 0], out: on },
      { at: [c + d, d], in: up, out: [0, q] },
      { at: [far, c - d], in: [-q, 0], out: on },
      { at: [size, c], in: up, out: down },
      { at: [far, c + d], in: on, out: [-q, 0] },
      { at: [c + d, far], in: [0, -q], out: down },
      { at: [c, size], in: on, out: back },
      { at: [c - d, far], in: down, out: [0, -q] },
      { at: [d, c + d], in: [q, 0], out: back },
      { at: [0, c], in: down, out: up },
      { at: [d, c - d], in: back, out: [q, 0] },
      { at: [c - d, d], in: [0, q], out: up },
      { at: [c, 0], in: back },
    ],
    false,
  );
}

/** Returns a circle with as many vertices as the star, so that one can morph into the other. */
function dot(size: number, m: number): Path {
  const r = size / 2;
  const sides = [
    { at: [size, r], in: [0, -m], out: [0, m] },
    { at: [r, size], in: [m, 0], out: [-m, 0] },
    { at: [0, r], in: [0, m], out: [0, -m] },
    { at: [r, 0], in: [-m, 0], out: [m, 0] },
  ] as const;
  const vertices = [0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 3, 0, 0].map((index) => sides[index]!);
  return closed(
    vertices.map(({ at, in: before, out }, n) => ({
      at,
      in: n < 3 ? undefined : before,
      out: n > 10 ? undefined : out,
    })),
    false,
  );
}

const small = { size: 2, path: dot(2, 0.55) };
const wide = { size: 4, path: dot(4, 1.1) };
const stars = {
  38: { size: 38, path: star(38, 1.73, 0.95, 8.59) },
  28: { size: 28, path: star(28, 1.27, 0.7, 6.33) },
  18: { size: 18, path: star(18, 0.82, 0.45, 4.07) },
};

type Step = [form: { size: number; path: Path }, color: Color, opacity: number];
const at = timeline([0, 30, 60, 90], [EASE_IN, EASE_IN, EASE_IN]);
const keys = <T>(steps: Step[], value: (step: Step) => T) => steps.map(value) as [T, ...T[]];

const layer = (ind: number, nm: string, position: Point, steps: Step[], rule = 1) =>
  vectorLayer(
    ind,
    nm,
    91.18,
    {
      a: at(...keys(steps, ([{ size }]) => [size / 2, size / 2])),
      p: at(position),
      s: at([100, 100]),
      r: at(0),
      o: at(100),
    },
    [
      outline(at(...keys(steps, ([{ path }]) => path))),
      fill(at(...keys(steps, ([, color]) => color)), at(...keys(steps, ([, , opacity]) => opacity)), rule),
    ],
  );

/** Three stars that grow and fade one after another. */
export const NewLoader = {
  nm: 'the one color',
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op: 90.18,
  w: 60,
  h: 60,
  ddd: 0,
  meta: { g: 'LottieFiles Figma v52' },
  assets: [],
  layers: [
    layer(
      1,
      'Star 2',
      [19, 41],
      [
        [small, RESTING_PINK, 0],
        [stars[18], PINK, 100],
        [small, ORANGE, 40],
        [small, RESTING_PINK, 0],
      ],
    ),
    layer(
      2,
      'Star 1',
      [14, 14],
      [
        [small, MAGENTA, 40],
        [small, TEAL, 0],
        [stars[28], TEAL, 100],
        [small, MAGENTA, 40],
      ],
    ),
    layer(
      3,
      'Star 3',
      [41, 30],
      [
        [stars[38], ORANGE, 100],
        [small, TEAL, 40],
        [wide, RESTING_ORANGE, 0],
        [stars[38], ORANGE, 100],
      ],
      2,
    ),
  ],
};
