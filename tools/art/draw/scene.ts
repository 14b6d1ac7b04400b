import { object } from './object';
import type { ObjectName } from './object';
import { spark } from './spark';
import { place, shadow } from './svg';
import type { Drawing } from './svg';
import { WASH_OPACITY, tones } from './tones';
import type { ToneName } from './tones';
import { fit } from './words';

export type Beside = [ObjectName, ToneName];

interface Setting {
  tone?: ToneName;
  /** Smaller objects to the left and right of the main one. */
  sides?: Beside[];
  /** Draws the version for the dark theme. */
  dark?: boolean;
  /** Draws only the object, as large as the picture. */
  bare?: boolean;
  /** Adds a line of white text below, for pictures on a colored screen. */
  caption?: string;
}

/** Draws an illustration: an object in the center and up to two next to it, on a soft cloud with a few sparkles. */
export function scene(hero: ObjectName, width: number, height: number, setting: Setting = {}): Drawing {
  const { tone = 'orange', sides = [], dark, bare, caption } = setting;
  const paint = tones[tone];
  if (bare)
    return {
      width,
      height,
      body: place(object(hero, paint), 100, width / 2, height / 2, Math.min(width, height) * 0.94),
    };

  const room = height * (caption ? 0.84 : 1);
  const [x, y] = [width / 2, room / 2];
  const size = Math.min(room * 0.62, width * (sides.length ? 0.44 : 0.6));
  // Pictures with a caption are displayed on colored screens, where only a white cloud stands out.
  const cloud = dark ? [paint.night, 1] : caption ? ['#fff', 0.88] : [paint.wash, WASH_OPACITY];
  const soft = shadow(size * 0.03, size * 0.035, dark ? 0.4 : 0.2);
  const places = sides.map(([name, own], i) => ({
    name,
    own,
    turn: i ? 10 : -10,
    x: x + (i ? 1 : -1) * size * 0.78,
    y: y + size * (i ? 0.02 : 0.2),
  }));
  const discs = [
    `<circle cx="${x}" cy="${y}" r="${Math.min(room, width) * 0.47}"/>`,
    ...places.map((side) => `<circle cx="${side.x}" cy="${side.y}" r="${size * 0.34}"/>`),
  ];
  const reach = sides.length ? 1 : 0.72;
  const sparks = [
    spark(x - size * 0.74 * reach, y - size * 0.42, size * 0.085, paint.base),
    spark(x + size * 0.8 * reach, y - size * 0.5, size * 0.11, paint.light),
    spark(x + size * 0.62 * reach, y + size * 0.52, size * 0.06, paint.base),
  ];
  const things = [
    ...places.map((side) => place(object(side.name, tones[side.own]), 100, side.x, side.y, size * 0.52, side.turn)),
    place(object(hero, paint), 100, x, y, size),
  ];
  const body = [
    `<g fill="${cloud[0]}" opacity="${cloud[1]}">${discs.join('')}</g>`,
    ...sparks,
    ...things.map((thing) => `<g filter="${soft}">${thing}</g>`),
    caption ? fit(caption, 0, height * 0.9, width, height * 0.06, '#fff') : '',
  ];
  return { width, height, body: body.join('') };
}
