// Parts of a Lottie document: constant and animated values, paths and colors.

export type Point = readonly [x: number, y: number];
export type Color = readonly [red: number, green: number, blue: number];
/** An easing curve from (0, 0) to (1, 1), defined by its two control points. */
export type Ease = readonly [x1: number, y1: number, x2: number, y2: number];
/**
 * A Bézier path: whether it is closed, its vertices, and their incoming and outgoing handles, relative to the vertices.
 */
export interface Path {
  c: boolean;
  v: Point[];
  i: Point[];
  o: Point[];
}
export type Value = number | readonly number[] | Path;
export type Key = readonly [frame: number, value: Value, ease?: Ease];

export const LINEAR: Ease = [0.167, 0.167, 0.833, 0.833];
export const EASE_IN: Ease = [0.32, 0, 0.67, 0];
export const EASE_OUT: Ease = [0, 0, 0.58, 1];

export const fixed = (k: Value) => ({ a: 0, k });

const isPath = (value: Value): value is Path => typeof value === 'object' && 'v' in value;

/**
 * Returns an animated value. `wide` stores an easing handle per dimension, as Lottie 5.5 does except for positions and
 * paths.
 */
export function keyed(keys: readonly Key[], ease: Ease, wide = false) {
  const k = keys.map(([t, value, own], index) => {
    const s = typeof value === 'object' && !isPath(value) ? value : [value];
    if (index === keys.length - 1) return { t, s };
    const [x1, y1, x2, y2] = own ?? ease;
    const handle = (x: number, y: number) =>
      wide && !isPath(value) ? { x: s.map(() => x), y: s.map(() => y) } : { x, y };
    return { t, s, o: handle(x1, y1), i: handle(x2, y2) };
  });
  return { a: 1, k };
}

/**
 * Returns a function that creates keyframes at these frames. It takes one value per frame. If there are fewer values,
 * the last one is repeated, so a single value stays constant.
 */
export const timeline =
  (frames: readonly number[], eases: readonly Ease[]) =>
  (...values: [Value, ...Value[]]) =>
    keyed(
      frames.map((frame, index) => [frame, values[index] ?? values[values.length - 1]!, eases[index]]),
      EASE_IN,
    );

export type Property = ReturnType<typeof fixed> | ReturnType<typeof keyed>;

/** Returns the JSON of a document. Rounds numbers to four decimal places, which is precise enough for any screen. */
export const textOf = (document: object) =>
  `${JSON.stringify(document, (_key, value) => (typeof value === 'number' ? Math.round(value * 1e4) / 1e4 : value))}\n`;
