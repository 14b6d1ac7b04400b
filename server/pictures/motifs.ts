import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Canvas } from './scenes';

const PACKAGE = dirname(require.resolve('@iconify-json/fluent-emoji-flat/package.json'));
const read = (file: string) => JSON.parse(readFileSync(join(PACKAGE, `${file}.json`), 'utf8')) as unknown;

/** The variation selector that turns a character into an emoji. */
const PICTURE_FORM = 'fe0f';
const codeOf = (emoji: string) =>
  [...emoji]
    .map((sign) => sign.codePointAt(0)!.toString(16))
    .filter((code) => code !== PICTURE_FORM)
    .join('-');

let drawings: Map<string, string> | undefined;

/**
 * Returns the drawing of an emoji on a 32-by-32 canvas. Loads all drawings on the first call, so that the service
 * starts faster.
 */
export function drawingOf(emoji: string) {
  if (!drawings) {
    const { icons } = read('icons') as { icons: Record<string, { body: string }> };
    const names = Object.entries(read('chars') as Record<string, string>);
    const plain = (code: string) => code.replace(`-${PICTURE_FORM}`, '');
    drawings = new Map(names.map(([code, name]) => [plain(code), icons[name]?.body ?? '']));
  }
  return drawings.get(codeOf(emoji));
}

const words = new Intl.Segmenter('en', { granularity: 'grapheme' });
export const emojiIn = (text: string) => [...words.segment(text)].map(({ segment }) => segment);

/** Arrangements of three emoji, the largest first: positions relative to the center, and sizes. */
const PLACES: readonly (readonly [x: number, y: number, size: number])[][] = [
  [
    [0, -0.03, 0.6],
    [-0.33, 0.29, 0.29],
    [0.34, -0.28, 0.23],
  ],
  [
    [-0.05, -0.05, 0.6],
    [0.33, 0.24, 0.3],
    [-0.36, 0.32, 0.22],
  ],
  [
    [0.05, 0, 0.6],
    [-0.34, -0.24, 0.27],
    [-0.33, 0.3, 0.24],
  ],
  [
    [0, 0.04, 0.6],
    [0.35, -0.26, 0.27],
    [-0.36, -0.24, 0.23],
  ],
];

const GROUNDS: ((canvas: Canvas, x: number, y: number, unit: number) => string)[] = [
  ({ colors }, x, y, unit) =>
    `<circle cx="${x}" cy="${y}" r="${unit * 0.45}" fill="${colors.middle}"/><circle cx="${x}" cy="${y}" r="${unit * 0.34}" fill="${colors.accent}" opacity="0.45"/>`,
  ({ colors, height }, x, y, unit) =>
    `<path d="M${x - unit * 0.36} ${height}V${y}a${unit * 0.36} ${unit * 0.36} 0 0 1 ${unit * 0.72} 0V${height}Z" fill="${colors.middle}"/><path d="M${x - unit * 0.26} ${height}V${y}a${unit * 0.26} ${unit * 0.26} 0 0 1 ${unit * 0.52} 0V${height}Z" fill="${colors.deep}" opacity="0.5"/>`,
  ({ colors, width, height }, x, y) => {
    const far = width + height;
    const ray = (at: number) => {
      const [from, to] = [(at * Math.PI) / 8, (at * Math.PI) / 8 + Math.PI / 16];
      return `<path d="M${x} ${y}L${x + Math.cos(from) * far} ${y + Math.sin(from) * far}L${x + Math.cos(to) * far} ${y + Math.sin(to) * far}Z" fill="${colors.middle}" opacity="0.7"/>`;
    };
    return Array.from({ length: 16 }, (_, at) => ray(at)).join('');
  },
  ({ colors, width, height }, x, y, unit) =>
    `<circle cx="${x + unit * 0.18}" cy="${y - unit * 0.1}" r="${unit * 0.3}" fill="${colors.accent}"/><path d="M0 ${y + unit * 0.2}Q${width * 0.3} ${y + unit * 0.05} ${width * 0.6} ${y + unit * 0.2}T${width} ${y + unit * 0.14}V${height}H0Z" fill="${colors.middle}"/>`,
];

/** Draws up to three emoji on a background, the first one largest. */
export function still(canvas: Canvas, picture: string) {
  const { width, height, chance } = canvas;
  const unit = Math.min(width, height);
  // Wide pictures have more room for the smaller emoji.
  const stretch = width > height * 1.3 ? 1.5 : 1;
  const [x, y] = [width / 2, height / 2];
  const ground = chance.one(GROUNDS)(canvas, x, y, unit);
  const places = chance.one(PLACES);
  const things = emojiIn(picture).map((emoji, at) => {
    const [right = 0, down = 0, part = 0] = places[at] ?? [];
    const size = unit * part;
    const corner = `x="${x + right * unit * stretch - size / 2}" y="${y + down * unit - size / 2}"`;
    return `<svg ${corner} width="${size}" height="${size}" viewBox="0 0 32 32">${drawingOf(emoji) ?? ''}</svg>`;
  });
  // Draw the first emoji last, so that it is on top.
  return ground + things.reverse().join('');
}
