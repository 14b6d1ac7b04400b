import { image, layer, LAYER, shape, sizes, track } from '../film';
import { fixed } from '../format';
import type { Ease } from '../format';

interface Band {
  file: string;
  size: [width: number, height: number];
  y: number;
  /** Horizontal positions: before the band slides in, after that, and at the end of its slow drift. */
  x: [number, number, number];
  drift: number;
}

const bands: Band[] = [
  { file: 'Band_0', size: [1427, 75], y: 97, x: [-357, -33.095, 64], drift: 0.064 },
  { file: 'Band_1', size: [1373, 106], y: 194, x: [693, 174.557, 85], drift: 0.037 },
  { file: 'Band_2', size: [882, 75], y: 291, x: [26, 423.83, 475], drift: 0.027 },
  { file: 'Band_3', size: [992, 103], y: 386, x: [456, 213.801, 161], drift: 0.046 },
];

const slide: Ease = [0.845, 0, 0.37, 0.835];

const strips = bands.map(({ size: [width, height], y, x: [from, arrived, to], drift }, n) =>
  layer({
    ind: n + 1,
    ty: LAYER.image,
    nm: `Strip ${n + 1}.png`,
    refId: `image_${n}`,
    op: 3600,
    ks: {
      anchor: [width / 2, height / 2],
      position: track(
        [
          [120, [from, y]],
          [160, [arrived, y], [drift, 1, 0.833, 0.833]],
          [881, [to, y]],
        ],
        slide,
      ),
    },
  }),
);

const circle = [
  shape.group('Hero Mask', [
    { ty: 'el', d: 1, s: fixed([312, 312]), p: fixed([0, 0]), nm: 'Ellipse Path 1', hd: false },
  ]),
  shape.fill('Fill 1', [1, 1, 1, 1]),
];

/** Second part of the old splash animation: a circle opens and reveals rows of moving posters. */
export const OnboardingSplashPoster = {
  v: '5.5.6',
  fr: 60,
  ip: 172,
  op: 760,
  w: 414,
  h: 896,
  nm: 'Onboarding_Splash_vJSON_Posters',
  ddd: 0,
  assets: [
    ...bands.map(({ file, size }, n) => image(`image_${n}`, `lottieOnboardingSplashPoster${file}.png`, ...size)),
    { id: 'comp_0', layers: strips },
  ],
  layers: [
    layer({
      ind: 2,
      ty: LAYER.shape,
      nm: 'Hero Mask Shape',
      ip: 135,
      op: 3615,
      st: 15,
      td: 1,
      shapes: circle,
      ks: {
        position: [207, 450.333],
        scale: sizes(
          [
            [189, 0],
            [203, 100],
          ],
          [0.58, 0.146, 0.27, 0.994],
        ),
      },
    }),
    layer({
      ind: 3,
      ty: LAYER.shown,
      nm: 'Strips',
      refId: 'comp_0',
      w: 414,
      h: 896,
      ip: 172,
      op: 3652,
      st: 52,
      tt: 1,
      ks: {
        anchor: [207, 244],
        position: [207, 442.333],
        rotation: 40,
        scale: sizes(
          [
            [185, 150],
            [207, 100],
          ],
          [0.58, 0.23, 0.27, 0.99],
        ),
      },
    }),
  ],
  markers: [],
};
