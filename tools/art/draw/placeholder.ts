import { sign } from './brand';
import { object } from './object';
import type { ObjectName } from './object';
import { place, shadow } from './svg';
import type { Drawing } from './svg';
import { WASH_OPACITY, tones } from './tones';
import type { ToneName } from './tones';

/**
 * Draws the placeholder for an item without a picture: the object that stands for its category, on a pale tile or, if
 * `alone`, without one. A second, smaller object may lean on it.
 */
export function placeholder(
  thing: ObjectName,
  tone: ToneName,
  size: number,
  alone = false,
  second?: ObjectName,
): Drawing {
  const ground = alone
    ? ''
    : `<rect width="${size}" height="${size}" rx="${size * 0.14}" fill="${tones[tone].wash}" opacity="${WASH_OPACITY}"/>`;
  const main = place(object(thing, tones[tone]), 100, size / 2, size * (second ? 0.45 : 0.5), size * 0.64);
  const other = second
    ? `<g filter="${shadow(1, 1.5, 0.3)}">${place(object(second, tones.gold), 100, size * 0.68, size * 0.72, size * 0.4)}</g>`
    : '';
  return { width: size, height: size, body: ground + main + other };
}

export const korvantaPlaceholder = (size: number): Drawing => ({
  width: size,
  height: size,
  body: `<rect width="${size}" height="${size}" fill="#ececf0"/>${place(sign('#c4c4cc'), 100, size / 2, size / 2, size * 0.5)}`,
});

/** Draws the square placeholder for a person or publisher without a photo. */
export const unknownPerson = (size: number, ground = '#d9d9df', figure = '#fff'): Drawing => ({
  width: size,
  height: size,
  body:
    `<rect width="${size}" height="${size}" fill="${ground}"/><g fill="${figure}"><circle cx="${size / 2}" cy="${size * 0.4}" r="${size * 0.17}"/>` +
    `<ellipse cx="${size / 2}" cy="${size * 0.94}" rx="${size * 0.33}" ry="${size * 0.31}"/></g>`,
});
