import { image, layer, LAYER, numbers, sizes } from '../film';
import type { Point } from '../format';

interface Motif {
  name: string;
  file: string;
  /**
   * Indices of the layers: `control` scales the picture, and `echo` is a copy that grows and fades. `other` contains
   * the picture's second variant ("active" or "inactive"), which this animation never displays.
   */
  layers: { control: number; picture: number; other: number; echo: number };
  /** Asset ids of the visible picture and of the variant in the layer `other`. */
  shows: [shown: string, unseen: string];
  looks: [shown: string, unseen: string];
  middle: number;
  turn?: number;
  at: { control: Point; anchor: Point; echo: Point; picture: Point };
  pulse: [number, number, number];
  fade: number;
  echo: [appear: number, gone: number, widest: number];
}

const END_FRAME = 300;

const sparkle: Motif = {
  name: 'Sparkle',
  file: 'Sparkle',
  layers: { control: 1, echo: 2, picture: 3, other: 4 },
  shows: ['image_0', 'image_1'],
  looks: ['active', 'inactive'],
  middle: 57,
  turn: 90,
  at: { control: [93.75, 126.75], anchor: [-56.25, -23.25], echo: [96.5, 123], picture: [-53.5, -27] },
  pulse: [0, 5.968, 13.129],
  fade: 7.161,
  echo: [4.774, 20.29, 28.646],
};
const bigPlus: Motif = {
  name: 'Big Plus',
  file: 'Big_Plus',
  layers: { control: 5, other: 6, echo: 7, picture: 8 },
  shows: ['image_3', 'image_2'],
  looks: ['inactive', 'active'],
  middle: 40,
  at: { control: [217.75, 102.25], anchor: [67.75, -47.75], echo: [218, 102], picture: [68, -48] },
  pulse: [5.968, 11.936, 19.097],
  fade: 13.129,
  echo: [10.742, 23.871, 34.612],
};
const littlePlus: Motif = {
  name: 'Little Plus',
  file: 'Little_Plus',
  layers: { control: 9, other: 10, echo: 11, picture: 12 },
  shows: ['image_5', 'image_4'],
  looks: ['inactive', 'active'],
  middle: 28,
  at: { control: [178, 219], anchor: [28, 69], echo: [178, 219], picture: [28, 69] },
  pulse: [8.354, 14.322, 21.483],
  fade: 15.517,
  echo: [13.129, 32.226, 37],
};

/** Returns the layers of a picture that pops up, with an echo that grows and fades. */
function motif({ name, file, layers, shows, looks, middle, turn = 0, at, pulse, fade, echo }: Motif) {
  const [grow, peak, shrunk] = pulse;
  const [appear, gone, widest] = echo;
  const picture = (ind: number, which: 0 | 1, ks: object, parent?: number) =>
    layer({
      ind,
      ty: LAYER.image,
      nm: `${file}_${looks[which]}@4x.png`,
      refId: shows[which],
      op: END_FRAME,
      ks: { anchor: [middle, middle], rotation: turn, ...ks },
      ...(parent && { parent }),
    });
  return [
    layer({
      ind: layers.control,
      ty: LAYER.empty,
      nm: name,
      op: END_FRAME,
      ks: {
        position: at.control,
        anchor: at.anchor,
        opacity: 0,
        scale: sizes([
          [grow, 30],
          [peak, 100],
          [shrunk, 10],
        ]),
      },
    }),
    picture(layers.echo, 0, {
      position: at.echo,
      opacity: numbers([
        [appear, 0],
        [peak, 60],
        [gone, 0],
      ]),
      scale: sizes([
        [peak, 100],
        [widest, 175],
      ]),
    }),
    picture(
      layers.picture,
      0,
      {
        position: at.picture,
        opacity: numbers([
          [grow, 0],
          [peak, 100],
          [fade, 0],
        ]),
      },
      layers.control,
    ),
    picture(layers.other, 1, { position: at.picture, opacity: 0 }, layers.control),
  ];
}

/** The app's loading animation: a sparkle and two pluses pop up one after another. */
export const OnboardingLoader = {
  v: '5.5.9',
  fr: 30,
  ip: 0,
  op: 31,
  w: 300,
  h: 300,
  nm: 'Loop_v1000ms',
  ddd: 0,
  assets: [114, 114, 80, 80, 56, 56].map((size, index) => image(`image_${index}`, `img_${index}.png`, size, size)),
  layers: [sparkle, bigPlus, littlePlus].flatMap(motif).sort((a, b) => a.ind - b.ind),
  markers: [],
};
