import type { Picture } from './Picture';

/** A four-pointed star with soft tips that fills a square of the given size. */
function sparkle(size: number, paint: string) {
  const [c, soft] = [size / 2, size * 0.085];
  const [near, far] = [soft / 2 + 0.5, size - soft / 2 - 0.5];
  const [before, after] = [c - size * 0.16, c + size * 0.16];
  const sides = [
    `M${c} ${near}C${c} ${before} ${after} ${c} ${far} ${c}`,
    `C${after} ${c} ${c} ${after} ${c} ${far}`,
    `C${c} ${after} ${before} ${c} ${near} ${c}`,
    `C${before} ${c} ${c} ${before} ${c} ${near}Z`,
  ];
  return `<path d="${sides.join('')}" fill="${paint}" stroke="${paint}" stroke-width="${soft}" stroke-linejoin="round"/>`;
}

/** A plus sign with round ends. */
const plus = (size: number, stroke: string) => {
  const [c, width] = [size / 2, size * 0.26];
  const start = width / 2 + 1;
  return `<path d="M${c} ${start}V${size - start}M${start} ${c}H${size - start}" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round"/>`;
};

const shade = (from: string, to: string) =>
  `<defs><linearGradient id="shade" gradientUnits="userSpaceOnUse" x1="0%" y1="100%" x2="100%" y2="0%"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`;

const square = (file: string, size: number, from: string, to: string, draw: typeof plus): Picture => ({
  file,
  width: size,
  height: size,
  drawing: shade(from, to) + draw(size, 'url(#shade)'),
});

/** The loader's motifs, each in a strong and a quiet look. */
export const loader: Picture[] = [
  square('img_0.png', 114, '#FE4BB6', '#FF8039', sparkle),
  square('img_1.png', 114, '#FFC4E4', '#FFD5BF', sparkle),
  square('img_2.png', 80, '#FF6F51', '#FFB45C', plus),
  square('img_3.png', 80, '#FF8F3A', '#FFB45C', plus),
  square('img_4.png', 56, '#0A9CBA', '#37C7D9', plus),
  square('img_5.png', 56, '#FF5FBE', '#FF8FD2', plus),
];
