import { textBox } from './render';
import { cut } from './svg';
import type { Drawing } from './svg';

const escape = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');

interface Setting {
  weight?: number;
  /** Space between letters, in parts of the type size. */
  spacing?: number;
  align?: 'left' | 'center';
}

/** A line of text made as big as the box allows. */
export function fit(text: string, x: number, y: number, width: number, height: number, color: string, setting: Setting = {}) {
  const { weight = 700, spacing = -0.02, align = 'center' } = setting;
  const style = `font-family="Inter" font-weight="${weight}" letter-spacing="${spacing * 100}"`;
  const box = textBox(escape(text), style);
  const scale = Math.min(width / box.width, height / box.height);
  const left = align === 'left' ? x : x + (width - box.width * scale) / 2;
  const top = y + (height - box.height * scale) / 2;
  return (
    `<text transform="translate(${left - box.x * scale} ${top - box.y * scale}) scale(${scale})" ` +
    `font-size="100" fill="${color}" ${style}>${escape(text)}</text>`
  );
}

/** A name set in type on nothing, filling its picture: callers tint it. */
export const word = (text: string, width: number, height: number, color = '#000', setting?: Setting): Drawing => ({
  width, height, body: fit(text, 0, 0, width, height, color, setting),
});

/** A name on a coloured tile. */
export function tile(text: string, width: number, height: number, ground: string, color = '#fff', radius = 8): Drawing {
  const [side, top] = [width * 0.14, height * 0.33];
  const name = fit(text, side, top, width - 2 * side, height - 2 * top, color);
  return { width, height, body: `<rect width="${width}" height="${height}" rx="${radius}" fill="${ground}"/>${name}` };
}

/** One or two letters in a round tile; without a colour for them they are cut out, so that the tile can be tinted. */
export function initial(letters: string, size: number, ground = '#000', color?: string): Drawing {
  const [side, top] = letters.length > 1 ? [0.2, 0.33] : [0.25, 0.26];
  const name = fit(letters, size * side, size * top, size * (1 - 2 * side), size * (1 - 2 * top), color ?? '#000', { weight: 800 });
  const disc = `<rect width="${size}" height="${size}" rx="${size * 0.28}" fill="${ground}"`;
  return { width: size, height: size, body: color ? `${disc}/>${name}` : `${disc} mask="${cut(size, size, name)}"/>` };
}
