import type { Path, Point } from './format';

interface Vertex {
  at: Point;
  in?: Point;
  out?: Point;
}

const add = ([x, y]: Point, [dx, dy]: Point, times = 1): Point => [x + dx * times, y + dy * times];
const direction = ([ax, ay]: Point, [bx, by]: Point): Point => {
  const length = Math.hypot(bx - ax, by - ay);
  return [(bx - ax) / length, (by - ay) / length];
};
const left = ([x, y]: Point): Point => [y, -x];
/** Returns the length of an arc's Bézier handles as a fraction of its radius. */
const bend = (angle: number) => (4 / 3) * Math.tan(Math.abs(angle) / 4);

/** Returns a closed path through the vertices. By default the last one repeats the first, as in exported documents. */
export function closed(vertices: Vertex[], repeat = true): Path {
  const all = repeat
    ? [...vertices.map((vertex, n) => (n ? vertex : { ...vertex, in: undefined })), { ...vertices[0]!, out: undefined }]
    : vertices;
  return {
    c: true,
    v: all.map(({ at }) => at),
    i: all.map((vertex) => vertex.in ?? [0, 0]),
    o: all.map(({ out }) => out ?? [0, 0]),
  };
}

/** Scales a path around its origin, then moves it. */
export function resized({ c, v, i, o }: Path, wide: number, high = wide, [dx, dy]: Point = [0, 0]): Path {
  const size = ([x, y]: Point): Point => [x * wide, y * high];
  return { c, v: v.map((point) => add(size(point), [dx, dy])), i: i.map(size), o: o.map(size) };
}

/** Returns a closed path along an ellipse through the given points, in their order. */
export function ellipse(points: Point[], [cx, cy]: Point, rx: number, ry = rx): Path {
  const angles = points.map(([x, y]) => Math.atan2((y - cy) / ry, (x - cx) / rx));
  const step = (from: number, to: number) => Math.atan2(Math.sin(to - from), Math.cos(to - from));
  return closed(
    points.map((at, n) => {
      const angle = angles[n]!;
      const along: Point = [-Math.sin(angle) * rx, Math.cos(angle) * ry];
      const before = step(angles.at(n - 1)!, angle);
      const after = step(angle, angles[(n + 1) % points.length]!);
      return {
        at,
        in: add([0, 0], along, -Math.sign(before) * bend(before)),
        out: add([0, 0], along, Math.sign(after) * bend(after)),
      };
    }),
  );
}

/** Returns a circle in the box from (0, 0) to (size, size). */
export const circle = (size: number): Path => {
  const r = size / 2;
  return ellipse(
    [
      [r, 0],
      [size, r],
      [r, size],
      [0, r],
    ],
    [r, r],
    r,
  );
};

/** Returns the line through the points, shifted to its left by `away`, with rounded corners. */
function side(points: Point[], away: number, radii: number[], isClosed: boolean): Vertex[] {
  return points.flatMap((point, n): Vertex[] => {
    const before = points[n - 1] ?? (isClosed ? points.at(-1) : undefined);
    const after = points[n + 1] ?? (isClosed ? points[0] : undefined);
    if (!before || !after) {
      const along = before ? direction(before, point) : direction(point, after!);
      return [{ at: add(point, left(along), away) }];
    }
    const [into, from] = [direction(before, point), direction(point, after)];
    const turn = Math.atan2(into[0] * from[1] - into[1] * from[0], into[0] * from[0] + into[1] * from[1]);
    const radius = radii[n % radii.length]!;
    const cut = radius * Math.tan(Math.abs(turn) / 2);
    const handle = bend(turn) * Math.max(0, radius + Math.sign(turn) * away);
    return [
      { at: add(add(point, into, -cut), left(into), away), out: add([0, 0], into, handle) },
      { at: add(add(point, from, cut), left(from), away), in: add([0, 0], from, -handle) },
    ];
  });
}

/** Returns a polygon whose sides are `by` points inside those of the given one. */
export const inset = (points: Point[], by: number): Point[] =>
  points.map((point, n) => {
    const before = left(direction(points.at(n - 1)!, point));
    const after = left(direction(point, points[(n + 1) % points.length]!));
    return add(point, add(before, after), -by / (1 + before[0] * after[0] + before[1] * after[1]));
  });

/**
 * Returns a polygon with rounded corners (one radius for all, or one for each), enlarged by `away` points on every
 * side.
 */
export const rounded = (points: Point[], radii: number | number[], away = 0): Path =>
  closed(side(points, away, [radii].flat(), true));

/** Returns the outline of a line through the points, with a constant width and round corners and ends. */
export function strip(points: Point[], width: number, radii: number | number[] = width): Path {
  const half = width / 2;
  const round = bend(Math.PI / 2) * half;
  const corners = [radii].flat();
  const there = side(points, half, corners, false);
  const back = side(points, -half, corners, false)
    .reverse()
    .map((vertex) => ({ at: vertex.at, in: vertex.out, out: vertex.in }));
  const cap = (from: Vertex, to: Vertex, tip: Point, along: Point): Vertex => {
    const across = left(along);
    from.out = add([0, 0], along, round);
    to.in = add([0, 0], along, round);
    return { at: add(tip, along, half), in: add([0, 0], across, round), out: add([0, 0], across, -round) };
  };
  const end = cap(there.at(-1)!, back[0]!, points.at(-1)!, direction(points.at(-2)!, points.at(-1)!));
  const start = cap(back.at(-1)!, there[0]!, points[0]!, direction(points[1]!, points[0]!));
  return closed([...there, end, ...back, start]);
}
