import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { signs } from './signs';
import { linear, place, shadow } from './svg';
import type { Drawing } from './svg';
import { fit } from './words';

const folder = join(dirname(require.resolve('@tabler/icons/package.json')), 'icons');

/**
 * Returns the line width for an icon that is drawn at a size of `box` points, so that all small glyphs have equally
 * thick lines.
 */
const lineIn = (box: number) => (1.9 * 24) / Math.min(box, 28);

/** Draws an icon on a 24 x 24 grid. "heart" is an outline, "heart/f" is filled. */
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
  /** Size of the icon's 24 x 24 grid within the picture. The rest is margin. */
  box?: number;
  color?: string;
  /** Adds a soft shadow for glyphs on photos. */
  lifted?: boolean;
  turn?: number;
}

/** Draws a single glyph. Black by default, because components tint it. */
export function glyph(icon: string, size: number, { box = size, color, lifted, turn }: Look = {}): Drawing {
  const body = place(shapes(icon, color, lineIn(box)), 24, size / 2, size / 2, box, turn);
  return { width: size, height: size, body: lifted ? `<g filter="${shadow(0.5, 1.2, 0.45)}">${body}</g>` : body };
}

/** Draws a glyph on a disc, or on a tile with rounded corners. */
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

export function recommended(width: number, height: number): Drawing {
  const thumb = coin('thumb-up/f', width * 0.36, '#fff', { color: '#ff8e1b' });
  const frame = `<rect x="3" y="3" width="${width - 6}" height="${height - 6}" rx="5" fill="#ff8e1b" fill-opacity="0.32" stroke="#ffb45c" stroke-width="6"/>`;
  return {
    width,
    height,
    body: `${frame}<g transform="translate(${width * 0.32} ${height / 2 - width * 0.18})">${thumb.body}</g>`,
  };
}

/** Draws a dot. Three of them on top of each other, of decreasing size and increasing opacity, look like a light. */
export const light = (size: number, color: string, opacity: number): Drawing => ({
  width: size,
  height: size,
  body: `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}" fill="${color}" opacity="${opacity}"/>`,
});

/** Draws a glyph on a square, for components that round the corners themselves. */
export const square = (icon: string, size: number, stops: string[]): Drawing => ({
  width: size,
  height: size,
  body: `<rect width="${size}" height="${size}" fill="${linear(stops, 60)}"/>${place(shapes(icon, '#fff'), 24, size / 2, size / 2, size * 0.56)}`,
});
