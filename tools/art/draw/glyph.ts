import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { place, shadow } from './svg';
import type { Drawing } from './svg';

const folder = join(dirname(require.resolve('@tabler/icons/package.json')), 'icons');

/** Width of every line, in points at the size at which a glyph is shown. */
const LINE = 1.9;

/** The shapes of an icon in its 24 by 24 box; "heart" is drawn in lines, "heart/f" filled. */
export function shapes(icon: string, color = '#000', line = 2) {
  const [name, filled] = icon.split('/');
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
  const body = place(shapes(icon, color, (LINE * 24) / box), 24, size / 2, size / 2, box, turn);
  return { width: size, height: size, body: lifted ? `<g filter="${shadow(0.5, 1.2, 0.45)}">${body}</g>` : body };
}

/** A glyph on a disc of its own. */
export function coin(icon: string, size: number, disc: string, color = '#fff', share = 0.56): Drawing {
  const box = size * share;
  const body = place(shapes(icon, color, (LINE * 24) / box), 24, size / 2, size / 2, box);
  return { width: size, height: size, body: `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}" fill="${disc}"/>${body}` };
}
