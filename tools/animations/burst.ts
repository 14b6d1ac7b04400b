import { EASE_IN, EASE_OUT, timeline } from './format';
import type { Color, Path, Point, Value } from './format';
import { circle } from './paths';
import { fill, outline, vectorLayer } from './vector';

// The burst in the animations for likes and saves: growing shapes, and dots that fly away.

/** Frame numbers of a burst's phases. */
export interface Moments {
  start: number;
  appear: number;
  out: number;
  faded: number;
  end: number;
}

/** Returns a function that creates keyframes at the given frames, with the easing of a burst. */
export const track = (...frames: number[]) => timeline(frames, [EASE_IN, EASE_IN, EASE_OUT]);

/** A shape in one phase of a burst: its path, the center of that path, and where to place the center on the canvas. */
export interface Stage {
  path: Path;
  center: Point;
  place: Point;
}

const each = <T extends Value>(stages: Stage[], value: (stage: Stage) => T) => stages.map(value) as [T, ...T[]];

/** Returns a layer with a shape that morphs from stage to stage, one per phase. */
export function swelling(
  [ind, nm]: [number, string],
  { start, appear, out, faded, end }: Moments,
  stages: Stage[],
  opacity: [number, ...number[]],
  styles: object[],
) {
  const at = track(start, appear, out, faded);
  return vectorLayer(
    ind,
    nm,
    end + 1,
    {
      a: at(...each(stages, ({ center }) => center)),
      p: at(...each(stages, ({ place }) => place)),
      s: at([100, 100]),
      r: at(0),
      o: at(...opacity),
    },
    [outline(at(...each(stages, ({ path }) => path))), ...styles],
  );
}

/** Diameter of a dot, and the position of its center, whose x and y are the same. */
export type Dot = readonly [size: number, center: number];

export interface Flight {
  name: string;
  /** The color, and a second one if it changes. */
  colors: [Color, Color?];
  from: Point;
  to: Point;
  dots: [Dot, Dot];
  turn?: [number, number];
}

/** Returns a layer with a dot that appears at one point, flies to another and fades there. */
export function flying(ind: number, { start, appear, out, end }: Moments, flight: Flight) {
  const { name, colors, from, to, dots, turn = [0, 0] } = flight;
  const at = track(start, appear, out);
  const [[size, center], [later, laterCenter]] = dots;
  return vectorLayer(
    ind,
    name,
    end + 1,
    {
      a: at([center, center], [center, center], [laterCenter, laterCenter]),
      p: at(from, from, to),
      s: at([100, 100]),
      r: at(turn[0], turn[0], turn[1]),
      o: track(start, appear, out, end)(0, 100, 100, 0),
    },
    [
      outline(at(circle(size), circle(size), circle(later))),
      fill(at(colors[0], colors[0], colors[1] ?? colors[0]), at(100)),
    ],
  );
}
