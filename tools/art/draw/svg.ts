import { createHash } from 'node:crypto';

/** A picture before it is rendered: its size in points and the content of its SVG. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
  /** Pixels per point. Defaults to 3; soft backgrounds that are stretched have fewer. */
  density?: number;
}

const definitions = new Map<string, string>();

/**
 * Adds an SVG definition and returns a reference to it. The id is derived from the content, so that equal definitions
 * are shared.
 */
function define(markup: (id: string) => string) {
  const id = `d${createHash('sha1').update(markup('')).digest('hex').slice(0, 10)}`;
  definitions.set(id, markup(id));
  return `url(#${id})`;
}

/** Returns a linear gradient. Angle 0 points right, 90 down. */
export function linear(stops: readonly string[], angle = 45, opacity: readonly number[] = []) {
  const list = stops.map(
    (color, i) =>
      `<stop offset="${i / Math.max(1, stops.length - 1)}" stop-color="${color}" stop-opacity="${opacity[i] ?? 1}"/>`,
  );
  const turn = (angle * Math.PI) / 180;
  const [x, y] = [Math.cos(turn) / 2, Math.sin(turn) / 2];
  const ends = `x1="${0.5 - x}" y1="${0.5 - y}" x2="${0.5 + x}" y2="${0.5 + y}"`;
  return define((id) => `<linearGradient id="${id}" ${ends}>${list.join('')}</linearGradient>`);
}

export const glow = (color: string) =>
  define((id) => {
    const steps = [1, 0.88, 0.62, 0.34, 0.12, 0];
    const stops = steps.map((alpha, i) => `<stop offset="${i / 5}" stop-color="${color}" stop-opacity="${alpha}"/>`);
    return `<radialGradient id="${id}">${stops.join('')}</radialGradient>`;
  });

/** Returns a filter that adds a soft shadow below a shape, because all pictures are lit from above. */
export const shadow = (down: number, blur: number, opacity: number) =>
  define(
    (id) =>
      `<filter id="${id}" x="-50%" y="-50%" width="200%" height="200%"><feDropShadow dx="0" dy="${down}" ` +
      `stdDeviation="${blur}" flood-color="#262833" flood-opacity="${opacity}"/></filter>`,
  );

export const clip = (shapes: string) => define((id) => `<clipPath id="${id}">${shapes}</clipPath>`);

/** Returns a mask that removes the given shapes from a drawing. */
export const cut = (width: number, height: number, shapes: string) =>
  define(
    (id) =>
      `<mask id="${id}" maskUnits="userSpaceOnUse" x="0" y="0" width="${width}" height="${height}">` +
      `<rect width="${width}" height="${height}" fill="#fff"/><g fill="#000" stroke="#000">${shapes}</g></mask>`,
  );

/** Centers a drawing of size `box` on a point, scaled to `size` and rotated by `turn` degrees. */
export function place(body: string, box: number, x: number, y: number, size: number, turn = 0) {
  const scale = size / box;
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale}) translate(${-box / 2} ${-box / 2})">${body}</g>`;
}

function used(body: string, found = new Set<string>()) {
  for (const [, id] of body.matchAll(/url\(#(\w+)\)/g)) {
    if (!id || found.has(id)) continue;
    found.add(id);
    used(definitions.get(id) ?? '', found);
  }
  return found;
}

/** Returns the complete SVG document of a drawing. */
export function page({ width, height, body }: Drawing) {
  const defs = [...used(body)].map((id) => definitions.get(id)).join('');
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">` +
    `<defs>${defs}</defs>${body}</svg>`
  );
}
