import { layer, LAYER, numbers, shape, sizes, track } from '../film';
import { fixed } from '../format';
import type { Ease, Point } from '../format';
import { bookmark, cross, megaphone } from './tutorialGlyphs';

// The tutorial: a card slides past, its actions light up one after another, then the whole card appears.

const slide: Ease = [0.5, 0, 0, 1];
const away: Ease = [0.85, 0, 0.4, 1];

const BLACK = [0, 0, 0, 1];
const AMBER = [1, 0.6753, 0, 1];
const ORANGE = [1, 0.4266, 0, 1];
const WHITE = [1, 1, 1, 1];

type Keys = (readonly [frame: number, value: number])[];

/**
 * The frame at which the card's layers end, counted from the start of the card. The card starts at frame 31 of the
 * document.
 */
const CARD = { op: 3600 };

const glyph = (ind: number, nm: string, position: Point, opacity: Keys, shapes: object[], more: object = {}) =>
  layer({ ind, ty: LAYER.shape, nm, parent: 1, ...CARD, shapes, ks: { position, opacity: numbers(opacity), ...more } });

const savePress = {
  scale: sizes([
    [364, 19],
    [370, 16],
    [373, 22],
    [381, 18],
  ]),
};
const recommendPress = {
  scale: sizes([
    [307, 18],
    [313, 16],
    [316, 22],
    [324, 18],
  ]),
  anchor: [2266.375, 1092.499] as const,
};

const card = [
  layer({
    ind: 1,
    ty: LAYER.empty,
    nm: 'Buttons',
    ...CARD,
    ks: { opacity: 0, position: { s: true, x: fixed(1590), y: fixed(1682) } },
  }),
  glyph(
    2,
    'Dismiss',
    [-209.613, 120.131],
    [
      [390, 0],
      [393, 30],
    ],
    cross(BLACK),
    { scale: 19 },
  ),
  glyph(
    3,
    'Save ON',
    [4.5, 122],
    [
      [370, 0],
      [373, 100],
      [390, 100],
      [393, 0],
    ],
    bookmark(AMBER, true),
    savePress,
  ),
  glyph(
    4,
    'Save',
    [4.5, 122],
    [
      [336, 0],
      [339, 30],
      [370, 30],
      [373, 0],
      [426, 0],
      [432, 30],
    ],
    bookmark(BLACK, false),
    savePress,
  ),
  glyph(
    5,
    'Recommend ON',
    [213.375, 118.499],
    [
      [313, 0],
      [316, 100],
      [336, 100],
      [339, 0],
    ],
    megaphone(ORANGE, true),
    recommendPress,
  ),
  glyph(
    6,
    'Recommend',
    [213.375, 118.499],
    [
      [313, 30],
      [316, 0],
      [426, 0],
      [432, 30],
    ],
    megaphone(BLACK, false),
    recommendPress,
  ),
  layer({
    ind: 7,
    ty: LAYER.shown,
    nm: 'Mountains',
    refId: 'comp_1',
    w: 636,
    h: 853,
    ...CARD,
    ks: { position: [1593, 1261.5], anchor: [318, 426.5], opacity: 20 },
  }),
];

const corners = (nm: string, v: Point[]) => {
  const none = v.map((): Point => [0, 0]);
  return shape.path(nm, { c: true, v, i: none, o: none });
};

/** Returns a gradient between grays, from opaque to transparent. */
const haze = (from: Point, to: Point, ...colors: [number, number, number][]) => ({
  ty: 'gf',
  o: fixed(100),
  r: 1,
  bm: 0,
  nm: 'Gradient Fill 1',
  hd: false,
  t: 1,
  s: fixed(from),
  e: fixed(to),
  g: { p: 3, k: fixed([...colors.flatMap((color, n) => [n / 2, ...color]), 0, 1, 0.5, 0.5, 1, 0]) },
});

const picturePart = (ind: number, nm: string, position: Point, shapes: object[], opacity = 100) =>
  layer({ ind, ty: LAYER.shape, nm, ...CARD, shapes: [shape.group(nm, shapes)], ks: { position, opacity } });

const picture = [
  picturePart(
    1,
    'Path 6',
    [286.961, 610.908],
    [
      corners('Path 1', [
        [-285.961, 8.689],
        [-85.451, -239.091],
        [285.959, 239.089],
        [-285.961, 239.089],
      ]),
      shape.fill('Fill 1', [0.943, 0.943, 0.943, 1]),
    ],
  ),
  picturePart(
    2,
    'Oval',
    [491.251, 385.631],
    [
      { ty: 'el', d: 1, s: fixed([109.431, 110.18]), p: fixed([0, 0]), nm: 'Ellipse Path 1', hd: false },
      shape.fill('Fill 1', WHITE),
    ],
  ),
  picturePart(
    3,
    'Path 5',
    [318.32, 614.807],
    [
      corners('Path 1', [
        [-317.32, 237.99],
        [-317.32, 9.79],
        [-116.81, -237.99],
        [65.06, 0],
        [191.81, -107.87],
        [316.66, 43.27],
        [317.32, 237.99],
      ]),
      haze([-35.154, 217.28], [-35.154, -741.068], [0.993, 0.993, 0.993], [0.92, 0.92, 0.92], [0.847, 0.847, 0.847]),
    ],
    68,
  ),
  picturePart(
    4,
    'Rectangle',
    [317.99, 425.296],
    [
      { ty: 'rc', d: 1, s: fixed([633.98, 850.593]), p: fixed([0, 0]), r: fixed(0), nm: 'Rectangle Path 1', hd: false },
      haze([0, 224.716], [0, -568.391], [0.149, 0.157, 0.2], [0.498, 0.502, 0.524], [0.847, 0.847, 0.847]),
    ],
  ),
];

const SCREEN = { ip: 31, op: 3631, st: 31 };
const move = track(
  [
    [500, [187.5, 333.5]],
    [560, [90.5, 627.5]],
  ],
  away,
);
Object.assign(move.k[0]!, { to: [-88.917, 47, 0], ti: [0.917, -55, 0] });

const screen = [
  layer({
    ind: 13,
    ty: LAYER.empty,
    nm: 'Big Card Move',
    ...SCREEN,
    ks: {
      opacity: 0,
      position: move,
      scale: sizes(
        [
          [500, 100],
          [560, 82],
        ],
        away,
      ),
    },
  }),
  layer({
    ind: 14,
    ty: LAYER.empty,
    nm: 'Big Card Scale',
    parent: 13,
    ...SCREEN,
    ks: {
      opacity: 0,
      position: { s: true, x: fixed(0), y: fixed(0) },
      scale: sizes(
        [
          [460, 100],
          [520, 55],
        ],
        slide,
      ),
    },
  }),
  layer({
    ind: 15,
    ty: LAYER.shown,
    nm: 'Big Card',
    parent: 14,
    refId: 'comp_0',
    w: 3480,
    h: 2220,
    ...SCREEN,
    ks: {
      anchor: [1740, 1110],
      position: {
        s: true,
        x: numbers(
          [
            [300, -374.25],
            [344, -56.25],
            [357, -56.25],
            [401, 149.75],
            [414, 149.75],
            [458, 361.75],
          ],
          slide,
        ),
        y: fixed(-776),
      },
      opacity: numbers([
        [310, 0],
        [315, 100],
      ]),
    },
  }),
  layer({
    ind: 16,
    ty: LAYER.solid,
    nm: 'White BG',
    sc: '#ffffff',
    sw: 375,
    sh: 667,
    ...SCREEN,
    ks: { anchor: [187.5, 333.5], position: [187.5, 333.5] },
  }),
];

/** Returns one part of the tutorial. Each starts with the last frame of the previous one. */
const segment = (ip: number, op: number) => ({
  v: '5.5.9',
  fr: 60,
  ip,
  op,
  w: 375,
  h: 667,
  nm: 'OB_TutorialMiniGame_v1',
  ddd: 0,
  assets: [
    { id: 'comp_0', layers: card },
    { id: 'comp_1', layers: picture },
  ],
  layers: screen,
  markers: [],
});

export const OnboardingModalRecommend = segment(300, 358);
export const OnboardingModalSave = segment(357, 415);
export const OnboardingModalDismiss = segment(414, 461);
export const OnboardingModalMiniGame = segment(460, 561);
