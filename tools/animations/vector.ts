import { fixed } from './format';
import type { Property } from './format';

// Layers and shapes for Lottie documents of version 5.7: without groups, and with keyframes even for most constant
// values.

/** Returns a closed outline, painted by the fills and strokes that follow it. */
export const outline = (ks: Property) => ({ ty: 'sh', d: 1, nm: '', bm: 0, hd: false, ks });

/** Returns a fill. Rule 2 excludes areas inside an even number of outlines. */
export const fill = (c: Property, o: Property, rule = 1) => ({ ty: 'fl', nm: '', bm: 0, hd: false, c, o, r: rule });

/** Returns a stroke along the outline, with sharp corners. */
export const stroke = (c: Property, w: Property, o: Property) => ({
  ty: 'st',
  nm: '',
  bm: 0,
  hd: false,
  c,
  w,
  o,
  lc: 1,
  lj: 1,
  ml: 4,
});

interface Transform {
  a: Property;
  p: Property;
  s: Property;
  r: Property;
  o: Property;
}

/** Returns a shape layer that is visible from the first frame until frame `op`. */
export const vectorLayer = (
  ind: number,
  nm: string,
  op: number,
  ks: Transform,
  shapes: object[],
  more: object = {},
) => ({
  ddd: 0,
  ind,
  ty: 4,
  nm,
  sr: 1,
  ks: { ...ks, sk: fixed(0), sa: fixed(0) },
  ao: 0,
  ip: 0,
  op,
  st: 0,
  bm: 0,
  hd: false,
  hasMask: false,
  shapes,
  ...more,
});
