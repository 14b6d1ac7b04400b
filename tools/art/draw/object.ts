import { media } from './objects/media';
import { talk } from './objects/talk';
import { things } from './objects/things';
import type { Tone } from './tones';

const objects = { ...media, ...talk, ...things };

export type ObjectName = keyof typeof objects;

/** A thing of the app's world in a box of 100 by 100. */
export const object = (name: ObjectName, tone: Tone) => objects[name](tone);
