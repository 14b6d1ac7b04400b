import { object } from './objects';
import type { ObjectName } from './objects';
import { place, shadow } from './svg';
import type { Drawing } from './svg';
import { tones } from './tones';
import type { ToneName } from './tones';

interface Setting {
  tone?: ToneName;
  /** Smaller things at the left and right of the main one. */
  sides?: [ObjectName, ToneName][];
  /** The form for dark themes. */
  dark?: boolean;
  /** Without the soft ground behind. */
  bare?: boolean;
}

/** A four-pointed sparkle. */
export const spark = (x: number, y: number, r: number, color: string, opacity = 1) =>
  `<path transform="translate(${x} ${y}) scale(${r})" opacity="${opacity}" fill="${color}" ` +
  'd="M0-1C.12-.3.3-.12 1 0C.3.12.12.3 0 1C-.12.3-.3.12-1 0C-.3-.12-.12-.3 0-1Z"/>';

/** An illustration: one thing in the middle, up to two beside it, on a soft ground with a few sparkles. */
export function scene(hero: ObjectName, width: number, height: number, setting: Setting = {}): Drawing {
  const { tone = 'orange', sides = [], dark, bare } = setting;
  const paint = tones[tone];
  const [x, y] = [width / 2, height / 2];
  const size = Math.min(height * 0.66, width * (sides.length ? 0.42 : 0.62));
  const ground = bare ? '' : `<ellipse cx="${x}" cy="${y}" rx="${width * 0.47}" ry="${height * 0.44}" fill="${dark ? paint.night : paint.wash}"/>`;
  const beside = sides.map(([name, own], i) =>
    place(object(name, tones[own]), 100, x + (i ? 1 : -1) * size * 0.82, y + size * 0.14, size * 0.66, i ? 12 : -12),
  );
  const sparks = [
    spark(x - size * 0.78, y - size * 0.5, size * 0.09, paint.base),
    spark(x + size * 0.86, y - size * 0.42, size * 0.13, paint.light),
    spark(x + size * 0.62, y - size * 0.62, size * 0.06, paint.base),
  ];
  const things = `<g filter="${shadow(size * 0.04, size * 0.04, 0.22)}">${beside.join('')}</g><g filter="${shadow(size * 0.04, size * 0.05, 0.26)}">${place(object(hero, paint), 100, x, y, size)}</g>`;
  return { width, height, body: ground + sparks.join('') + things };
}
