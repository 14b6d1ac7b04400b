import { textBox } from './render';
import { cut } from './svg';
import type { Drawing } from './svg';

const escape = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');

/** Height of capitals and depth of descenders, relative to the font size. */
const [CAP, TAIL] = [0.727, 0.21];

interface Setting {
  weight?: number;
  /** Letter spacing relative to the font size. */
  spacing?: number;
  align?: 'left' | 'center';
}

/** Draws a line of text as large as the box allows, vertically centered by its capitals. */
export function fit(
  text: string,
  x: number,
  y: number,
  width: number,
  height: number,
  color: string,
  setting: Setting = {},
) {
  const { weight = 700, spacing = -0.02, align = 'center' } = setting;
  const style = `font-family="Inter" font-weight="${weight}" letter-spacing="${spacing * 100}"`;
  const box = textBox(escape(text), style);
  const size = Math.min((width / box.width) * 100, height / CAP);
  const left = align === 'left' ? x : x + (width - (box.width * size) / 100) / 2;
  return (
    `<text transform="translate(${left - (box.x * size) / 100} ${y + (height + CAP * size) / 2}) scale(${size / 100})" ` +
    `font-size="100" fill="${color}" ${style}>${escape(text)}</text>`
  );
}

/**
 * Draws a name on a transparent background, so that components can tint it. `most` limits the height of its capitals,
 * in points.
 */
export function word(
  text: string,
  width: number,
  height: number,
  { color = '#000', most = height, ...setting }: Setting & { color?: string; most?: number } = {},
): Drawing {
  const tail = /[gjpqy]/.test(text) ? height * (TAIL / (CAP + 2 * TAIL)) : 0;
  const high = Math.min(height - 2 * tail, most);
  return { width, height, body: fit(text, 0, (height - high) / 2, width, high, color, setting) };
}

/** Draws a service's name in white, for use on pictures. */
export const overlay = (text: string): Drawing => ({
  width: 120,
  height: 24,
  body: fit(text, 0, 4.5, 120, 15, '#fff', { align: 'left' }),
});

/** Draws a name on a colored tile. `share` is the height of its capitals relative to the tile. */
export function tile(
  text: string,
  width: number,
  height: number,
  ground: string,
  color = '#fff',
  radius = 8,
  share = 0.36,
): Drawing {
  const side = Math.min(width * 0.1, 10);
  const name = fit(text, side, (height * (1 - share)) / 2, width - 2 * side, height * share, color);
  return { width, height, body: `<rect width="${width}" height="${height}" rx="${radius}" fill="${ground}"/>${name}` };
}

/** Draws up to three letters in a rounded tile. Without a color they are cut out, so that the tile can be tinted. */
export function initial(letters: string, size: number, ground = '#000', color?: string, round = 0.28): Drawing {
  const side = letters.length > 1 ? 0.16 : 0.2;
  const name = fit(letters, size * side, size * 0.28, size * (1 - 2 * side), size * 0.44, color ?? '#000', {
    weight: 800,
  });
  const disc = `<rect width="${size}" height="${size}" rx="${size * round}" fill="${ground}"`;
  return { width: size, height: size, body: color ? `${disc}/>${name}` : `${disc} mask="${cut(size, size, name)}"/>` };
}

export function headline(lines: string[], width: number, height: number, accent: string): Drawing {
  const row = height / lines.length;
  const body = lines.map((text, i) =>
    fit(text, 0, i * row + row * 0.1, width, row * 0.62, i === lines.length - 1 ? accent : '#262833', {
      weight: 800,
      spacing: -0.035,
      align: 'left',
    }),
  );
  return { width, height, body: body.join('') };
}
