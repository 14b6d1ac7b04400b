import { linear } from '../svg';
import type { Tone } from '../tones';

/** Draws an object in a 100 x 100 box, in the shades of one color and lit from above. */
export type Thing = (tone: Tone) => string;

export const white = '#fff';
export const ink = '#454a60';
export const paper = '#e4e4ea';

export const lit = (tone: Tone, angle = 75) => linear([tone.light, tone.base], angle);

export const box = (x: number, y: number, w: number, h: number, r: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}" ${more}/>`;

export const dot = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;

export const shape = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;

export const line = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

export const shine = (d: string, width = 4) => line(d, white, width, 'opacity=".55"');

export function star(x: number, y: number, r: number, fill: string, soft = r * 0.24) {
  const points = Array.from({ length: 10 }, (_, i) => {
    const reach = (i % 2 ? 0.5 : 1) * (r - soft / 2);
    const angle = (i * Math.PI) / 5 - Math.PI / 2;
    return `${(x + reach * Math.cos(angle)).toFixed(2)} ${(y + reach * Math.sin(angle)).toFixed(2)}`;
  });
  return shape(`M${points.join('L')}Z`, fill, `stroke="${fill}" stroke-width="${soft}" stroke-linejoin="round"`);
}
