import { linear } from '../../art/draw/svg';
import type { Drawing } from '../../art/draw/svg';

/** Draws a four-pointed star with soft tips that fills a square. */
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

function plus(size: number, paint: string) {
  const [wide, from, across] = [size * 0.26, 1, size * 0.37];
  const [long, round] = [size - 2 * from, wide / 2];
  return (
    `<path fill="${paint}" d="M${across} ${from + round}a${round} ${round} 0 0 1 ${wide} 0V${across}H${from + long - round}` +
    `a${round} ${round} 0 0 1 0 ${wide}H${across + wide}V${from + long - round}a${round} ${round} 0 0 1 ${-wide} 0` +
    `V${across + wide}H${from + round}a${round} ${round} 0 0 1 0 ${-wide}H${across}Z"/>`
  );
}

const square = (draw: typeof plus, size: number, ...shades: string[]): Drawing => ({
  width: size,
  height: size,
  body: draw(size, linear(shades, -45)),
});

/** The shapes of the loader, each in two color combinations. */
export const loader = {
  'img_0.png': square(sparkle, 114, '#fe4bb6', '#ff8039'),
  'img_1.png': square(sparkle, 114, '#ffc4e4', '#ffd5bf'),
  'img_2.png': square(plus, 80, '#ff6f51', '#ffb45c'),
  'img_3.png': square(plus, 80, '#ff8f3a', '#ffb45c'),
  'img_4.png': square(plus, 56, '#0a9cba', '#37c7d9'),
  'img_5.png': square(plus, 56, '#ff5fbe', '#ff8fd2'),
};
