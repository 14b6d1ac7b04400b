import { fixed, keyed, LINEAR } from './format';
import type { Ease, Point, Property } from './format';

// Layers of the documents of version 5.5.

export const LAYER = { shown: 0, solid: 1, image: 2, empty: 3, shape: 4 } as const;

interface Transform {
  anchor?: Point;
  position?: Point | object;
  scale?: number | Property;
  rotation?: number;
  opacity?: number | Property;
}

const three = ([x, y]: Point) => [x, y, 0];
const property = (value: number | Property) => (typeof value === 'number' ? fixed(value) : value);

/** A size in per cent, the same both ways, that moves from key to key. */
export const sizes = (keys: readonly (readonly [frame: number, size: number])[], ease: Ease = LINEAR) =>
  keyed(
    keys.map(([frame, size]) => [frame, [size, size, 100]]),
    ease,
    true,
  );

/** An opacity or another single number that moves from key to key. */
export const numbers = (keys: readonly (readonly [frame: number, value: number, ease?: Ease])[], ease: Ease = LINEAR) =>
  keyed(keys, ease, true);

/** A layer's transform; what is not given rests. */
export const transform = ({
  anchor = [0, 0],
  position = [0, 0],
  scale = 100,
  rotation = 0,
  opacity = 100,
}: Transform) => ({
  o: property(opacity),
  r: fixed(rotation),
  p: Array.isArray(position) ? fixed(three(position as unknown as Point)) : position,
  a: fixed(three(anchor)),
  s: typeof scale === 'number' ? fixed([scale, scale, 100]) : scale,
});

interface Layer {
  ind: number;
  ty: number;
  nm: string;
  ks: Transform;
  ip?: number;
  op: number;
  st?: number;
  parent?: number;
  [more: string]: unknown;
}

/** A layer with the fields that all of them have. */
export const layer = ({ ind, ty, nm, ks, ip = 0, op, st = 0, ...more }: Layer) => ({
  ddd: 0,
  ind,
  ty,
  nm,
  sr: 1,
  ks: transform(ks),
  ao: 0,
  ip,
  op,
  st,
  bm: 0,
  ...more,
});

/** A picture that lies in a file of its own. */
export const image = (id: string, p: string, w: number, h: number) => ({ id, w, h, u: 'images/', p, e: 0 });
