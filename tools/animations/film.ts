import { fixed, keyed, LINEAR } from './format';
import type { Ease, Key, Path, Point, Property } from './format';

// Builds layers for Lottie 5.5 documents.

export const LAYER = { shown: 0, solid: 1, image: 2, empty: 3, shape: 4 } as const;

const three = ([x, y]: Point) => [x, y, 0];

interface Transform {
  anchor?: Point;
  position?: Point | object;
  scale?: number | Property;
  rotation?: number | Property;
  opacity?: number | Property;
}

const property = (value: number | Property) => (typeof value === 'number' ? fixed(value) : value);

/** Returns keyframes that scale width and height equally. Sizes are in percent. */
export const sizes = (keys: readonly (readonly [frame: number, size: number])[], ease: Ease = LINEAR) =>
  keyed(
    keys.map(([frame, size]) => [frame, [size, size, 100]]),
    ease,
    true,
  );

export const track = (keys: readonly (readonly [frame: number, at: Point, ease?: Ease])[], ease: Ease = LINEAR) =>
  keyed(
    keys.map(([frame, at, own]): Key => [frame, three(at), own]),
    ease,
  );

export const numbers = (keys: readonly (readonly [frame: number, value: number, ease?: Ease])[], ease: Ease = LINEAR) =>
  keyed(keys, ease, true);

export const transform = ({
  anchor = [0, 0],
  position = [0, 0],
  scale = 100,
  rotation = 0,
  opacity = 100,
}: Transform) => ({
  o: property(opacity),
  r: property(rotation),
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

/** Returns a layer with the fields that all layers need. */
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

/** Returns the asset for a picture in a separate file. */
export const image = (id: string, p: string, w: number, h: number) => ({ id, w, h, u: 'images/', p, e: 0 });

export const shape = {
  /** Groups items, optionally moved by `at`. */
  group: (nm: string, items: object[], at: Point = [0, 0]) => ({
    ty: 'gr',
    it: [
      ...items,
      {
        ty: 'tr',
        p: fixed(at),
        a: fixed([0, 0]),
        s: fixed([100, 100]),
        r: fixed(0),
        o: fixed(100),
        sk: fixed(0),
        sa: fixed(0),
        nm: 'Transform',
      },
    ],
    nm,
    bm: 0,
    hd: false,
  }),
  path: (nm: string, path: Path) => ({ ind: 0, ty: 'sh', ks: fixed(path), nm, hd: false }),
  fill: (nm: string, color: readonly number[]) => ({
    ty: 'fl',
    c: fixed(color),
    o: fixed(100),
    r: 1,
    bm: 0,
    nm,
    hd: false,
  }),
};
