import { image, layer, LAYER, numbers, sizes } from '../film';
import { fixed } from '../format';
import type { Ease, Point } from '../format';
import { closed } from '../paths';

const part: Ease = [0.85, 0.01, 0.17, 0.99];
const leave: Ease = [0.5, 0, 0, 1];

interface Line {
  ind: number;
  nm: string;
  /**
   * The logo has two lines. They start one above the other, then move side by side, and finally leave the canvas.
   * `aside` and `level` are this line's horizontal and vertical position when the lines are side by side. `out` is its
   * horizontal position at the end.
   */
  aside: number;
  level: number;
  out: number;
  /** Corners of the visible part of the picture. */
  from: Point;
  to: Point;
}

/** Returns one line of the logo: the picture with a mask that hides the other line. */
const line = ({ ind, nm, aside, level, out, from: [left, top], to: [right, bottom] }: Line) =>
  layer({
    ind,
    ty: LAYER.image,
    nm,
    refId: 'image_0',
    parent: 1,
    op: 2485,
    ks: {
      anchor: [510, 327],
      scale: fixed([13.137, 12.997, 100]),
      position: {
        s: true,
        x: numbers([
          [161, -0.5, part],
          [181, aside],
          [233, aside, leave],
          [253, out],
        ]),
        y: numbers(
          [
            [184, 0.5],
            [204, level],
          ],
          part,
        ),
      },
    },
    hasMask: true,
    masksProperties: [
      {
        inv: false,
        mode: 'a',
        nm: 'Mask 1',
        o: fixed(100),
        x: fixed(0),
        pt: fixed(
          closed([{ at: [left, top] }, { at: [right, top] }, { at: [right, bottom] }, { at: [left, bottom] }], false),
        ),
      },
    ],
  });

/**
 * The splash animation on the welcome screen: the logo grows while it is on two lines, then becomes one line and slides
 * out.
 */
export const NewOnboardingSplash = {
  v: '5.5.9',
  fr: 30,
  ip: 119,
  op: 254,
  w: 375,
  h: 812,
  nm: 'launch_v06_JsonLogoEnterance',
  ddd: 0,
  assets: [image('image_0', 'lottieSplashLogo.png', 1020, 654)],
  layers: [
    layer({
      ind: 1,
      ty: LAYER.empty,
      nm: 'Logo Entrance Control',
      op: 1500,
      ks: {
        position: { s: true, x: fixed(187.5), y: fixed(406) },
        opacity: 0,
        scale: sizes(
          [
            [119, 75],
            [139, 100],
          ],
          [0.05, 0.27, 0, 1],
        ),
      },
    }),
    line({
      ind: 2,
      nm: 'Korvanta Logo Stacked TOP',
      aside: -66,
      level: 21.75,
      out: -1337,
      from: [-98.955, -100.024],
      to: [1130.373, 325.016],
    }),
    line({
      ind: 3,
      nm: 'Korvanta Logo Stacked BOTTOM',
      aside: 64,
      level: -20.75,
      out: -422,
      from: [-137.015, 326.82],
      to: [1183.716, 823.271],
    }),
  ],
  markers: [],
};
