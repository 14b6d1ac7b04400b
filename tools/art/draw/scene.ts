import { object } from './object';
import type { ObjectName } from './object';
import { spark } from './spark';
import { place, shadow } from './svg';
import type { Drawing } from './svg';
import { tones } from './tones';
import type { ToneName } from './tones';

export type Beside = [ObjectName, ToneName];

interface Setting {
  tone?: ToneName;
  /** Smaller things at the left and right of the main one. */
  sides?: Beside[];
  /** The form for dark themes. */
  dark?: boolean;
  /** Only the thing itself, as large as the picture. */
  bare?: boolean;
}

const pill = (x: number, y: number, w: number, h: number, fill: string) =>
  `<rect x="${x - w / 2}" y="${y - h / 2}" width="${w}" height="${h}" rx="${h / 2}" fill="${fill}"/>`;

/** The soft cloud that a scene stands on: a disc and two bands, inside the picture's edges. */
function cloud(width: number, height: number, wide: boolean, color: string) {
  const [x, y, r] = [width / 2, height / 2, height * 0.47];
  const disc = `<circle cx="${x}" cy="${y}" r="${Math.min(r, width * 0.47)}" fill="${color}"/>`;
  if (!wide) return disc;
  const band = Math.min(width * 0.9, height * 1.62);
  return disc + pill(x - band * 0.07, y + r * 0.46, band * 0.86, r * 0.6, color) + pill(x + band * 0.08, y - r * 0.08, band * 0.8, r * 0.54, color);
}

/** An illustration: one thing in the middle, up to two beside it, on a soft cloud with a few sparkles. */
export function scene(hero: ObjectName, width: number, height: number, setting: Setting = {}): Drawing {
  const { tone = 'orange', sides = [], dark, bare } = setting;
  const paint = tones[tone];
  const [x, y] = [width / 2, height / 2];
  if (bare) return { width, height, body: place(object(hero, paint), 100, x, y, Math.min(width, height) * 0.94) };

  const size = Math.min(height * 0.62, width * (sides.length ? 0.44 : 0.6));
  const soft = shadow(size * 0.03, size * 0.035, dark ? 0.4 : 0.2);
  const beside = sides.map(([name, own], i) => {
    const side = i ? 1 : -1;
    return place(object(name, tones[own]), 100, x + side * size * 0.78, y + size * (i ? 0.02 : 0.2), size * 0.52, side * 10);
  });
  const reach = sides.length ? 1 : 0.72;
  const sparks = [
    spark(x - size * 0.74 * reach, y - size * 0.42, size * 0.085, paint.base),
    spark(x + size * 0.8 * reach, y - size * 0.5, size * 0.11, paint.light),
    spark(x + size * 0.62 * reach, y + size * 0.52, size * 0.06, paint.base),
  ];
  const things = [...beside, place(object(hero, paint), 100, x, y, size)].map((thing) => `<g filter="${soft}">${thing}</g>`);
  return { width, height, body: cloud(width, height, sides.length > 0, dark ? paint.night : paint.wash) + sparks.join('') + things.join('') };
}
