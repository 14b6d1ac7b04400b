import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { signs } from './signs';
import { linear, place, shadow } from './svg';
import type { Drawing } from './svg';
import { fit } from './words';

const folder = join(dirname(require.resolve('@tabler/icons/package.json')), 'icons');

/** Width of a line in the 24 by 24 box of an icon that is drawn `box` points large: the same in all small glyphs. */
const lineIn = (box: number) => (1.9 * 24) / Math.min(box, 28);

/** The shapes of an icon in its 24 by 24 box; "heart" is drawn in lines, "heart/f" filled. */
export function shapes(icon: string, color = '#000', line = 2) {
  const [name = '', filled] = icon.split('/');
  const own = signs[name];
  if (own) return own(color, line, Boolean(filled));
  const svg = readFileSync(join(folder, filled ? 'filled' : 'outline', `${name}.svg`), 'utf8');
  const paths = svg.slice(svg.indexOf('>') + 1, svg.lastIndexOf('</svg>')).replace(/<path stroke="none"[^>]*\/>/, '');
  return filled
    ? `<g fill="${color}">${paths}</g>`
    : `<g fill="none" stroke="${color}" stroke-width="${line}" stroke-linecap="round" stroke-linejoin="round">${paths}</g>`;
}

interface Look {
  /** Side of the icon's own 24 by 24 box inside the picture; the rest is margin. */
  box?: number;
  color?: string;
  /** A soft shadow for glyphs that lie on photographs. */
  lifted?: boolean;
  turn?: number;
}

/** A single glyph, black unless told otherwise: callers tint it. */
export function glyph(icon: string, size: number, { box = size, color, lifted, turn }: Look = {}): Drawing {
  const body = place(shapes(icon, color, lineIn(box)), 24, size / 2, size / 2, box, turn);
  return { width: size, height: size, body: lifted ? `<g filter="${shadow(0.5, 1.2, 0.45)}">${body}</g>` : body };
}

/** A glyph on a disc of its own, or on a tile with rounder or squarer corners. */
export function coin(
  icon: string,
  size: number,
  ground: string,
  { color = '#fff', share = 0.56, round = 0.5 } = {},
): Drawing {
  const box = size * share;
  const body = place(shapes(icon, color, lineIn(box)), 24, size / 2, size / 2, box);
  return {
    width: size,
    height: size,
    body: `<rect width="${size}" height="${size}" rx="${size * round}" fill="${ground}"/>${body}`,
  };
}

/** A like button with its word, in a box of 94 by 44. */
export function likeButton(on: boolean): Drawing {
  const [ground, edge, color] = on
    ? [linear(['#ff6f51', '#ff006e'], 20), 'none', '#fff']
    : ['#fff', '#d1d1d6', '#262833'];
  const body =
    `<rect x="1" y="3" width="92" height="38" rx="19" fill="${ground}" stroke="${edge}" stroke-width="1.500"/>` +
    place(shapes(on ? 'heart/f' : 'heart', color), 24, 24, 22, 22) +
    fit(on ? 'Liked' : 'Like', 38, 16.5, 46, 11, color, { weight: 600, align: 'left' });
  return { width: 94, height: 44, body };
}

/** The frame over a title that the user recommends: its border, a tint and a thumb. */
export function recommended(width: number, height: number): Drawing {
  const thumb = coin('thumb-up/f', width * 0.36, '#fff', { color: '#ff8e1b' });
  const frame = `<rect x="3" y="3" width="${width - 6}" height="${height - 6}" rx="5" fill="#ff8e1b" fill-opacity="0.32" stroke="#ffb45c" stroke-width="6"/>`;
  return {
    width,
    height,
    body: `${frame}<g transform="translate(${width * 0.32} ${height / 2 - width * 0.18})">${thumb.body}</g>`,
  };
}

/** A plain dot; three of them of falling size and rising strength lie over one another as one light. */
export const light = (size: number, color: string, opacity: number): Drawing => ({
  width: size,
  height: size,
  body: `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}" fill="${color}" opacity="${opacity}"/>`,
});

/** A glyph on a full square, for tiles that callers frame. */
export const square = (icon: string, size: number, stops: string[]): Drawing => ({
  width: size,
  height: size,
  body: `<rect width="${size}" height="${size}" fill="${linear(stops, 60)}"/>${place(shapes(icon, '#fff'), 24, size / 2, size / 2, size * 0.56)}`,
});
