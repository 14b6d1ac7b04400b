import { EASE_IN, EASE_OUT, timeline } from '../format';
import type { Path, Point, Property } from '../format';
import { rounded } from '../paths';
import { fill, outline, vectorLayer } from '../vector';

const END_FRAME = 73;
const at = timeline([0, 18, 36, 54, 72, 90], [EASE_OUT, EASE_OUT, EASE_IN, EASE_IN, [0, 0, 1, 1]]);

/** Outline of a hand with a raised index finger. */
const silhouette = rounded(
  [
    [21.57, 61.79],
    [-0.27, 44.11],
    [4.3, 33.31],
    [15.68, 37.92],
    [1.53, 2.27],
    [10.77, -1.17],
    [20.96, 19.06],
    [57.64, 22.99],
    [52.05, 61.79],
  ],
  [33, 5, 5, 2, 4.9, 4.9, 3, 13, 8],
);

/** The area inside the outline, with notches between the folded fingers. */
const inside = rounded(
  [
    [24.61, 61.49],
    [2.55, 44.73],
    [5.18, 38],
    [19.7, 44.08],
    [4.67, 4.09],
    [9.43, 2.26],
    [18.88, 22.35],
    [30.5, 23.64],
    [29.44, 33.91],
    [31.73, 34.16],
    [32.79, 23.89],
    [41.14, 24.82],
    [40.08, 35.09],
    [42.36, 35.34],
    [43.43, 25.07],
    [54.34, 26.28],
    [49.43, 61.49],
  ],
  [31.05, 2.6, 2.6, 4.5, 2.5, 2.5, 4, 3, 1.1, 1.1, 3, 3, 1.1, 1.1, 2.4, 9, 6],
);

/** Returns an outline without the copy of its first vertex at the end. */
const once = ({ c, v, i, o }: Path): Path => ({
  c,
  v: v.slice(0, -1),
  i: [i.at(-1)!, ...i.slice(1, -1)],
  o: o.slice(0, -1),
});

interface Place {
  a: Point;
  p: Property;
  r?: Property;
}

const transform = ({ a, p, r = at(0) }: Place) => ({ a: at(a), p, s: at([100, 100]), r, o: at(100) });

/** Returns a layer that displays a composition at the size of the canvas. */
const composition = (ind: number, nm: string, refId: string, place: Place, more: object = {}) => {
  const { shapes: _, ...layer } = vectorLayer(ind, nm, END_FRAME, transform(place), [], {
    ty: 0,
    refId,
    w: 90,
    h: 142,
    ...more,
  });
  return layer;
};

const effects = { ef: [] };
const low: Point = [35.39, 109.33];
const high: Point = [35.05, 38.33];
const frame: Path = {
  c: true,
  v: [
    [0, 0],
    [70, 0],
    [70, 142],
    [0, 142],
  ],
  i: [
    [0, 0],
    [0, 0],
    [0, 0],
    [0, 0],
  ],
  o: [
    [0, 0],
    [0, 0],
    [0, 0],
    [0, 0],
  ],
};

const finger = [
  composition(
    1,
    'hand',
    '2',
    { a: [28.45, 32.33], p: at(low, low, high, high, low), r: at(-11.65, -11.65, 5.78, 5.78, -11.65) },
    effects,
  ),
  vectorLayer(2, 'finger Bg', END_FRAME, transform({ a: [35, 71], p: at([35, 71]) }), [outline(at(frame))], effects),
];

/** A hand with white outlines and a translucent white fill. */
const hand = [
  vectorLayer(
    1,
    'Vector',
    END_FRAME,
    transform({ a: [27.95, 32.03], p: at([28.61, 32.33]), r: at(0.61) }),
    [
      outline(at(silhouette)),
      outline(at(inside)),
      fill(at([1, 1, 1]), at(100), 2),
      outline(at(once(inside))),
      fill(at([1, 1, 1]), at(30), 2),
    ],
    effects,
  ),
];

/** A finger that repeatedly swipes up. */
export const SwipeForMore = {
  nm: 'Flow 4',
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op: 72,
  w: 90,
  h: 142,
  ddd: 0,
  meta: { g: 'LottieFiles Figma v51' },
  assets: [
    { id: '1', nm: '[Asset] finger', layers: finger },
    { id: '2', nm: '[Asset] hand', layers: hand },
    { id: '3', layers: [] },
  ],
  layers: [
    composition(1, 'finger', '1', { a: [35, 71], p: at([55, 71]) }),
    composition(2, 'Frame 4264', '3', { a: [6, 71], p: at([6, 71]) }),
  ],
};
