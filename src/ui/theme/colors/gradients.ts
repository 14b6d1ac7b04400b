import { rgba } from './rgba';

export type Stops = readonly [string, string, ...string[]];

const table = <K extends string>(rows: Record<K, Stops>) => rows;

export const GRADIENTS = table({
  PRIMARY: [rgba(255, 142, 27), rgba(251, 103, 97)],
  PRIMARY_70: [rgba(255, 142, 27, 0.7), rgba(252, 103, 97, 0.7)],
  PRIMARY_80: [rgba(255, 142, 27, 0.8), rgba(252, 103, 97, 0.8)],
  LIGHT_PRIMARY: [rgba(255, 142, 27), rgba(250, 94, 114)],
  RASPBERRY: [rgba(255, 51, 0), rgba(255, 0, 110)],
  PRIBERRY: [rgba(255, 142, 27), rgba(255, 0, 110)],
  DRAGON_PURPLE: [rgba(150, 73, 203), rgba(255, 0, 110)],
  DRAGON_PRIME: [rgba(255, 142, 27), rgba(255, 0, 110)],
  GRAPE: [rgba(189, 51, 149), rgba(150, 73, 203)],
  GRAPE_80: [rgba(189, 51, 149, 0.8), rgba(150, 73, 203, 0.8)],
  MANGO: [rgba(250, 187, 9), rgba(255, 142, 27)],
  MOMO: [rgba(255, 156, 153), rgba(251, 103, 97)],
  GREY: [rgba(238, 238, 238), rgba(220, 220, 220)],
  DARK_GREY: [rgba(133, 133, 133), rgba(133, 133, 133)],
  LIGHT_GREY: [rgba(241, 241, 241), rgba(250, 250, 250)],
  LIGHT_GREY_CENTER: [rgba(228, 227, 232), rgba(250, 250, 250, 0.7), rgba(228, 227, 232)],
  LIGHT_GREY_CENTER_TRANSPARENT: [rgba(228, 227, 232, 0.7), rgba(250, 250, 250, 0.5), rgba(228, 227, 232, 0.7)],
  LIGHT_GREY_SHADOW: [rgba(255, 255, 255, 0), rgba(166, 166, 166, 0.3)],
  LIGHT_YELLOW_CENTER: [rgba(245, 208, 190), rgba(255, 255, 211), rgba(245, 208, 190)],
  LIGHT_YELLOW_CENTER_TRANSPARENT: [rgba(245, 208, 190, 0.7), rgba(255, 255, 211, 0.5), rgba(245, 208, 190, 0.7)],
});

export const ASK_GRADIENTS = [
  [rgba(161, 97, 255), rgba(254, 75, 182)],
  [rgba(255, 87, 80), rgba(255, 67, 179)],
  [rgba(246, 109, 91), rgba(245, 154, 107)],
  [rgba(0, 151, 182), rgba(0, 225, 241)],
  [rgba(114, 79, 255), rgba(24, 201, 255)],
] as const satisfies Stops[];

/** Returns the gradient for an ask (a request for recommendations) or a list. It depends only on the id. */
export function getAskGradientFromId(id?: string | null): Stops {
  const last = id ? id.slice(-1).toLowerCase().charCodeAt(0) - 96 : 0;
  return ASK_GRADIENTS[Math.abs(last) % ASK_GRADIENTS.length] ?? ASK_GRADIENTS[0];
}

export const DISCOVER_LIST_GRADIENTS = table({
  Screenplay: [rgba(255, 99, 68), rgba(255, 113, 175)],
  Books: [rgba(255, 93, 101), rgba(255, 110, 200)],
  Podcasts: [rgba(0, 159, 182), rgba(122, 193, 197)],
});

export const EVENT_CATEGORY_GRADIENT = table({
  Screenplay: [rgba(235, 100, 92), rgba(234, 140, 105)],
  Books: [rgba(178, 86, 140), rgba(60, 53, 54)],
  Podcasts: [rgba(18, 103, 121), rgba(138, 173, 185)],
});

export const STREAMING_GROUP_COLORS = table({
  Netflix: [rgba(17, 16, 16), rgba(69, 68, 68)],
  'Prime Video': [rgba(0, 37, 66), rgba(0, 137, 188)],
  Hulu: [rgba(68, 188, 149), rgba(102, 203, 124)],
  'HBO/HBO Max': [rgba(11, 20, 157), rgba(0, 51, 255)],
  Max: [rgba(11, 20, 157), rgba(0, 51, 255)],
  'Disney+': [rgba(0, 0, 148), rgba(0, 0, 0)],
});

const layer = (angle: number, ...stops: string[]) => `linear-gradient(${angle}deg, ${stops.join(', ')})`;
/** Joins the layers of a CSS gradient. `parseCssGradient` ignores the tabs between them. */
const layers = (...all: string[]) => all.join(`,${'\t'.repeat(5)}`);
const at = (color: string, position: number) => `${color} ${position}%`;

const veil = layer(0, rgba(190, 20, 122, 0.12), rgba(190, 20, 122, 0.12));
const sea = layer(167.82, at(rgba(27, 89, 121), 24.03), at(rgba(94, 144, 169), 85.49));

export const CLUB_GRADIENTS = {
  orange: layer(168.95, at(rgba(235, 102, 93), 3.29), at(rgba(250, 179, 129), 94.46)),
  midnight: layers(
    layer(0, rgba(0, 0, 0, 0.2), rgba(0, 0, 0, 0.2)),
    layer(355.33, at(rgba(255, 127, 204, 0.2), 0.17), at(rgba(255, 127, 204, 0), 82.56)),
    layer(167, at(rgba(74, 74, 74), 27.1), at(rgba(110, 81, 99), 163.35)),
    layer(0, at(rgba(74, 74, 74), 0), at(rgba(74, 74, 74), 100)),
  ),
  blues: layers(veil, layer(344.75, at(rgba(131, 220, 227), 0.01), at(rgba(10, 132, 255), 120.94)), sea),
  razzle: layers(veil, layer(345.97, at(rgba(73, 119, 235), 1.85), at(rgba(230, 103, 139), 98.96)), sea),
  greens: layer(344.75, at(rgba(165, 217, 203), 0.01), at(rgba(6, 201, 166), 120.94)),
  foggy: layer(148.33, at(rgba(207, 221, 226), 0.02), at(rgba(175, 202, 215), 60.5)),
};
