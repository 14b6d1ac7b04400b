import { shapes } from './glyph';
import { spark } from './spark';
import { glow, linear, place, shadow } from './svg';
import type { Drawing } from './svg';

/** Returns a generator of pseudorandom numbers from 0 to 1. The same name always produces the same numbers. */
export function chance(name: string) {
  let state = [...name].reduce((sum, letter) => Math.imul(sum ^ letter.charCodeAt(0), 16777619), 2166136261);
  return () => {
    state = Math.imul(state ^ (state >>> 15), 2246822507) + 0x6d2b79f5;
    return ((state ^ (state >>> 13)) >>> 0) / 4294967296;
  };
}

/** Draws a soft background with light clouds over a gradient. `name` determines their positions. */
export function backdrop(
  name: string,
  width: number,
  height: number,
  stops: string[],
  clouds: string[] = stops,
): Drawing {
  const next = chance(name);
  const reach = Math.max(width, height);
  const spots = clouds.concat(clouds).map((color) => {
    const [x, y, r] = [next() * width, next() * height, reach * (0.35 + next() * 0.3)];
    return `<circle cx="${x}" cy="${y}" r="${r}" fill="${glow(color)}" opacity="0.7"/>`;
  });
  const ground = `<rect width="${width}" height="${height}" fill="${linear(stops, 60)}"/>`;
  return { width, height, density: 1.5, body: ground + spots.join('') };
}

/**
 * Draws a background that is just a vertical gradient. Its file is much smaller than that of a background with clouds.
 */
export const slope = (width: number, height: number, stops: string[]): Drawing => ({
  width,
  height,
  density: 2,
  body: `<rect width="${width}" height="${height}" fill="${linear(stops, 90)}"/>`,
});

/** Draws pale glyphs over a background, by default one from `backdrop`. */
export function strewn(
  name: string,
  width: number,
  height: number,
  stops: string[],
  icons: string[],
  size: number,
  ground = backdrop(name, width, height, stops),
): Drawing {
  const next = chance(`${name} glyphs`);
  const step = size * 1.5;
  const spots = Array.from({ length: Math.ceil(height / step) + 1 }, (_, row) =>
    Array.from({ length: Math.ceil(width / step) + 1 }, (__, column) => {
      const icon = icons[(row * 2 + column) % icons.length] ?? '';
      const [x, y] = [(column + (row % 2 ? 0 : 0.5)) * step, row * step];
      return place(shapes(icon, '#fff'), 24, x, y, size * (0.8 + 0.3 * next()), (next() - 0.5) * 40);
    }).join(''),
  );
  return { ...ground, body: `${ground.body}<g opacity="0.17">${spots.join('')}</g>` };
}

/** Draws a soft background with a few large leaves from the product's symbol. */
export function leafy(name: string, width: number, height: number, stops: string[]): Drawing {
  const next = chance(`${name} leaves`);
  const ground = backdrop(name, width, height, stops);
  const reach = Math.max(width, height);
  const leaves = Array.from({ length: 6 }, (_, i) => {
    const [x, y] = [(i + 0.2 + 0.6 * next()) * (width / 6), (0.1 + 0.8 * ((i * 0.62 + next() * 0.2) % 1)) * height];
    const leaf = '<path d="M0 100V60A60 60 0 0 1 60 0H96A4 4 0 0 1 100 4V40A60 60 0 0 1 40 100Z" fill="#fff"/>';
    return `<g opacity="${0.07 + 0.08 * next()}">${place(leaf, 100, x, y, reach * (0.2 + 0.22 * next()), i % 2 ? 90 : 0)}</g>`;
  });
  return { ...ground, density: 2, body: ground.body + leaves.join('') };
}

export function cover(name: string, width: number, height: number, stops: string[], thing: string): Drawing {
  const size = Math.min(width, height) * 0.66;
  const body = `${backdrop(name, width, height, stops).body}<circle cx="${width / 2}" cy="${height / 2}" r="${size * 0.66}" fill="#fff" opacity="0.22"/>`;
  return {
    width,
    height,
    body: `${body}<g filter="${shadow(size * 0.03, size * 0.04, 0.25)}">${place(thing, 100, width / 2, height / 2, size)}</g>`,
  };
}

/** Draws a color that fades in from one edge. */
export const fade = (width: number, height: number, color: string, strength: number, angle = 90): Drawing => ({
  width,
  height,
  density: 1,
  body: `<rect width="${width}" height="${height}" fill="${linear([color, color], angle, [0, strength])}"/>`,
});

/** Draws wrapping paper along an edge of a card, with a scalloped border. */
export function wrapping(width: number, height: number, color: string, stripe: string, below: boolean): Drawing {
  const count = 13;
  const r = width / count / 2;
  const scallops = Array.from(
    { length: count },
    (_, i) => `<circle cx="${r * (2 * i + 1)}" cy="${height - r}" r="${r}"/>`,
  ).join('');
  const sparks = Array.from({ length: 9 }, (_, i) =>
    spark(width * (0.06 + i * 0.11), height * (i % 2 ? 0.26 : 0.52), i % 2 ? 7 : 10, stripe),
  ).join('');
  const body = `<g fill="${color}"><rect width="${width}" height="${height - r}"/>${scallops}</g>${sparks}`;
  return { width, height, body: below ? `<g transform="matrix(1 0 0 -1 0 ${height})">${body}</g>` : body };
}

export function confetti(width: number, height: number, colors: string[]): Drawing {
  const next = chance('confetti');
  const pieces = Array.from({ length: 90 }, (_, i) => {
    const [x, y, turn] = [next() * width, next() ** 1.8 * height, next() * 360];
    const form = i % 3 ? `<rect x="-5" y="-2.500" width="10" height="5" rx="1.500"` : '<circle r="3.200"';
    return `${form} transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${turn.toFixed(0)})" fill="${colors[i % colors.length]}"/>`;
  });
  return { width, height, body: pieces.join('') };
}
