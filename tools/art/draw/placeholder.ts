import { shapes } from './glyph';
import { sign } from './brand';
import { linear, place } from './svg';
import type { Drawing } from './svg';
import { tones } from './tones';
import type { ToneName } from './tones';

/** The picture of a thing without a picture: the category's glyph on its tint, or alone. */
export function placeholder(icon: string, tone: ToneName, size: number, alone = false): Drawing {
  const paint = tones[tone];
  const ground = alone ? '' : `<rect width="${size}" height="${size}" rx="${size * 0.14}" fill="${paint.wash}"/>`;
  const fill = linear([paint.light, paint.base], 60);
  return { width: size, height: size, body: ground + place(shapes(icon, fill), 24, size / 2, size / 2, size * 0.6) };
}

/** The product's sign in grey, for items of any kind. */
export const korvantaPlaceholder = (size: number): Drawing => ({
  width: size, height: size,
  body: `<rect width="${size}" height="${size}" fill="#ececf0"/>${place(sign('#c4c4cc'), 100, size / 2, size / 2, size * 0.5)}`,
});

/** A person without a picture; avatars cut it to a circle. */
export const nobody = (size: number, ground = '#d9d9df', figure = '#fff'): Drawing => ({
  width: size, height: size,
  body: `<rect width="${size}" height="${size}" fill="${ground}"/><g fill="${figure}"><circle cx="${size / 2}" cy="${size * 0.4}" r="${size * 0.17}"/>` +
    `<ellipse cx="${size / 2}" cy="${size * 0.94}" rx="${size * 0.33}" ry="${size * 0.31}"/></g>`,
});
