import { glow, linear } from './svg';
import type { Drawing } from './svg';

/** Numbers from 0 to 1 that are the same for the same name. */
export function chance(name: string) {
  let state = [...name].reduce((sum, letter) => Math.imul(sum ^ letter.charCodeAt(0), 16777619), 2166136261);
  return () => {
    state = Math.imul(state ^ (state >>> 15), 2246822507) + 0x6d2b79f5;
    return ((state ^ (state >>> 13)) >>> 0) / 4294967296;
  };
}

/** A soft ground of light clouds over a gradient; `name` decides where they lie. */
export function backdrop(name: string, width: number, height: number, stops: string[], clouds: string[] = stops): Drawing {
  const next = chance(name);
  const reach = Math.max(width, height);
  const spots = clouds.concat(clouds).map((color) => {
    const [x, y, r] = [next() * width, next() * height, reach * (0.35 + next() * 0.3)];
    return `<circle cx="${x}" cy="${y}" r="${r}" fill="${glow(color)}" opacity="0.7"/>`;
  });
  const ground = `<rect width="${width}" height="${height}" fill="${linear(stops, 60)}"/>`;
  return { width, height, density: 1.5, body: ground + spots.join('') };
}
