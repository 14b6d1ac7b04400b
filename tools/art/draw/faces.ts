import { clip, place, shadow } from './svg';
import type { Drawing } from './svg';
import { tones } from './tones';
import type { ToneName } from './tones';

interface Face {
  tone: ToneName;
  skin: string;
  hair: string;
  /** Path of the hair behind the head. */
  back: string;
  /** Path of the hair in front of the head. */
  front: string;
}

const bob = 'M24 42a26 26 0 0 1 52 0V66H24Z';
const fringe = 'M29 42C30 24 70 24 71 42C62 40 52 36 47 31C43 37 36 41 29 42Z';
const crop = 'M29 40C27 20 44 16 52 19C66 17 73 28 71 40C68 34 64 32 60 31C50 34 38 32 33 31C31 34 30 37 29 40Z';
const curls =
  'M26 40a9 9 0 0 1 5-14a10 10 0 0 1 16-8a11 11 0 0 1 18 4a9 9 0 0 1 9 16a8 8 0 0 1-3 4C68 34 60 30 50 30S32 34 29 43a6 6 0 0 1-3-3Z';

const faces: Face[] = [
  { tone: 'orange', skin: '#ffd9c2', hair: '#7a3b2b', back: bob, front: fringe },
  { tone: 'teal', skin: '#a86b47', hair: '#2a2430', back: '', front: curls },
  { tone: 'pink', skin: '#f2c19d', hair: '#343747', back: 'M50 8a10 10 0 1 1 0 20a10 10 0 0 1 0-20Z', front: fringe },
  { tone: 'gold', skin: '#8d5a3c', hair: '#231d28', back: '', front: crop },
  { tone: 'grape', skin: '#ffe0cc', hair: '#dc7a10', back: '', front: crop },
];

/** Draws a friendly face on a colored disc, in a 100 x 100 box. */
function portrait(index: number) {
  const { tone, skin, hair, back, front } = faces[index % faces.length] ?? faces[0]!;
  const paint = tones[tone];
  const eye = (x: number) => `<circle cx="${x}" cy="46" r="2.600" fill="#343747"/>`;
  const body =
    `<rect width="100" height="100" fill="${paint.light}"/><path d="${back}" fill="${hair}"/>` +
    `<path d="M14 104a36 32 0 0 1 72 0Z" fill="${paint.deep}"/><path d="M42 58H58V74a8 8 0 0 1-16 0Z" fill="${skin}"/><path d="M42 64q8 5 16 0v4q-8 5-16 0Z" fill="#000" opacity=".12"/>` +
    `<rect x="30" y="22" width="40" height="44" rx="20" fill="${skin}"/><path d="${front}" fill="${hair}"/>${eye(42)}${eye(58)}` +
    '<path d="M43.500 54q6.500 6 13 0" fill="none" stroke="#343747" stroke-width="2.600" stroke-linecap="round"/>';
  return `<g clip-path="${clip('<circle cx="50" cy="50" r="50"/>')}">${body}</g>`;
}

export const face = (index: number, size: number): Drawing => ({
  width: size,
  height: size,
  body: place(portrait(index), 100, size / 2, size / 2, size),
});

/** Draws overlapping round pictures in a row, each with a white ring. */
export function row(indexes: number[], x: number, y: number, size: number, step = size * 0.74) {
  const ring = `<circle cx="50" cy="50" r="54" fill="#fff"/>`;
  return indexes
    .map(
      (index, i) =>
        `<g filter="${shadow(size * 0.02, size * 0.03, 0.2)}">${place(ring + portrait(index), 100, x + i * step, y, size)}</g>`,
    )
    .join('');
}

export const friends = (width: number, height: number): Drawing => ({
  width,
  height,
  body:
    row([1, 2], width / 2 - height * 0.52, height * 0.56, height * 0.66, height * 1.04) +
    row([0], width / 2, height * 0.48, height * 0.86),
});
