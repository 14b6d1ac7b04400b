import { linear, place, shadow } from './svg';
import type { Drawing } from './svg';
import { fit } from './words';

const stem = 'M14 20a8 8 0 0 1 8-8h12a8 8 0 0 1 8 8v64a4 4 0 0 1-6.6 3L28 80.600l-7.400 6.400a4 4 0 0 1-6.600-3z';
const upper = 'M46 48V34a22 22 0 0 1 22-22h16a2 2 0 0 1 2 2v12a22 22 0 0 1-22 22z';
const lower = 'M46 52h18a22 22 0 0 1 22 22v12a2 2 0 0 1-2 2H68a22 22 0 0 1-22-22z';

/** Draws the product's symbol in a 100 × 100 box: a K formed by a bookmark and two leaves. */
export function sign(color?: string) {
  const [a, b, c] = color
    ? [color, color, color]
    : [linear(['#ff8e1b', '#fb6761'], 90), linear(['#ffb45c', '#ff8e1b'], 45), linear(['#ff6f51', '#fe4bb6'], 45)];
  return `<path d="${stem}" fill="${a}"/><path d="${upper}" fill="${b}"/><path d="${lower}" fill="${c}"/>`;
}

const brandOrange = ['#ff8e1b', '#fb6761'];

export const mark = (size: number, color?: string, share = 1): Drawing => ({
  width: size,
  height: size,
  body: place(sign(color), 100, size / 2, size / 2, size * share),
});

/** Draws the symbol on a tile. Where the system rounds the corners itself, set `round` to 0. */
export function appTile(
  size: number,
  { round = 0.225, share = 0.66, ground = brandOrange, color = '#fff' } = {},
): Drawing {
  const body =
    `<rect width="${size}" height="${size}" rx="${size * round}" fill="${linear(ground, 55)}"/>` +
    `<g filter="${shadow(size * 0.012, size * 0.02, 0.18)}">${place(sign(color), 100, size / 2, size / 2, size * share)}</g>`;
  return { width: size, height: size, body };
}

export const name = (width: number, height: number, color = '#000'): Drawing => ({
  width,
  height,
  body: fit('KORVANTA', 0, 0, width, height, color, { weight: 800, spacing: 0.08 }),
});

export const lockup = (width: number, height: number, color?: string, text = '#262833'): Drawing => ({
  width,
  height,
  body:
    place(sign(color), 100, height / 2, height / 2, height) +
    fit('Korvanta', height * 1.12, height * 0.14, width - height * 1.12, height * 0.72, color ?? text, {
      weight: 800,
      spacing: -0.03,
      align: 'left',
    }),
});

/**
 * Draws the symbol of Vesk, the built-in assistant: four petals on light blue. The vector icon `VeskLogo` has the same
 * shapes, but square corners.
 */
export function companion(size: number, { round = 0.28 } = {}): Drawing {
  const petals = [45, 135, 225, 315].map(
    (turn) =>
      `<path transform="rotate(${turn} 50 50)" fill="#0a116f" d="M50 50C38 40 38 22 50 14C62 22 62 40 50 50Z"/>`,
  );
  return {
    width: size,
    height: size,
    body: `<rect width="${size}" height="${size}" rx="${size * round}" fill="#5afaff"/>${place(petals.join(''), 100, size / 2, size / 2, size)}`,
  };
}
