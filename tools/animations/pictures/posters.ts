import { chance } from '../../art/draw/backdrop';
import { linear } from '../../art/draw/svg';
import type { Drawing } from '../../art/draw/svg';
import { tones } from '../../art/draw/tones';
import type { Tone } from '../../art/draw/tones';

type Motif = (width: number, height: number, tone: Tone) => string;

const disc = (x: number, y: number, r: number, color: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${color}"/>`;

/** Content of the posters: a few shapes each, in shades of one color. */
const motifs: Motif[] = [
  (w, h, { wash, deep }) =>
    disc(w * 0.62, h * 0.34, w * 0.2, wash) +
    `<path fill="${deep}" d="M0 ${h * 0.78}L${w * 0.34} ${h * 0.46}L${w * 0.6} ${h * 0.72}L${w * 0.78} ${h * 0.58}L${w} ${h * 0.76}V${h}H0Z"/>`,
  (w, h, { wash, deep }) => disc(w * 0.5, h * 0.44, w * 0.32, wash) + disc(w * 0.64, h * 0.37, w * 0.28, deep),
  (w, h, { wash, light }) =>
    [0.3, 0.46, 0.62]
      .map(
        (y, n) =>
          `<rect x="${w * 0.18}" y="${h * y}" width="${w * (0.64 - n * 0.14)}" height="${h * 0.07}" rx="${h * 0.035}" fill="${n ? light : wash}"/>`,
      )
      .join(''),
  (w, h, { wash, deep }) =>
    `<path fill="none" stroke="${wash}" stroke-width="${h * 0.045}" stroke-linecap="round" d="M${w * 0.2} ${h * 0.4}q${w * 0.15} ${-h * 0.14} ${w * 0.3} 0t${w * 0.3} 0"/>` +
    `<path fill="none" stroke="${deep}" stroke-width="${h * 0.045}" stroke-linecap="round" d="M${w * 0.2} ${h * 0.58}q${w * 0.15} ${-h * 0.14} ${w * 0.3} 0t${w * 0.3} 0"/>`,
  (w, h, { wash, deep }) =>
    `<path fill="${deep}" d="M${w * 0.5} ${h * 0.24}L${w * 0.8} ${h * 0.7}H${w * 0.2}Z"/>` +
    disc(w * 0.5, h * 0.55, w * 0.09, wash),
];

const shades = [tones.orange, tones.pink, tones.teal, tones.gold, tones.grape, tones.blue, tones.green];

/** Draws a centered row of as many posters as fit. */
function band(name: string, width: number, height: number): Drawing {
  const next = chance(name);
  const wide = height * 0.667;
  const step = wide + height * 0.1;
  const count = Math.floor((width + height * 0.1) / step);
  const margin = (width - count * step + height * 0.1) / 2;
  const start = Math.floor(next() * shades.length);
  const posters = Array.from({ length: count }, (_, n) => {
    const tone = shades[(start + n * 3) % shades.length]!;
    const motif = motifs[(n * 2 + Math.floor(next() * 2)) % motifs.length]!;
    const ground = `<rect width="${wide}" height="${height}" rx="${height * 0.07}" fill="${linear([tone.light, tone.base], 70)}"/>`;
    return `<g transform="translate(${margin + n * step} 0)">${ground}${motif(wide, height, tone)}</g>`;
  });
  return { width, height, body: posters.join('') };
}

export const posters = {
  'lottieOnboardingSplashPosterBand_0.png': band('first', 1427, 75),
  'lottieOnboardingSplashPosterBand_1.png': band('second', 1373, 106),
  'lottieOnboardingSplashPosterBand_2.png': band('third', 882, 75),
  'lottieOnboardingSplashPosterBand_3.png': band('fourth', 992, 103),
};
