import { media } from './objects/media';
import { talk } from './objects/talk';
import { things } from './objects/things';
import type { Tone } from './tones';

const objects = { ...media, ...talk, ...things };

export type ObjectName = keyof typeof objects;

/** Draws an object such as a book or a ticket, in a 100 x 100 box. */
export const object = (name: ObjectName, tone: Tone) => objects[name](tone);
