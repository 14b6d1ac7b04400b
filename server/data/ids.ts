import { createHash, randomBytes } from 'node:crypto';

export const newId = () => randomBytes(12).toString('hex');

/** Returns an id that depends only on the name. Sample records use it, so their ids stay the same after a restart. */
export const idFor = (...name: (string | number)[]) =>
  createHash('sha1').update(name.join('/')).digest('hex').slice(0, 24);

/** Returns a number below `range` that depends only on the name. */
export const pick = (name: string, range: number) => Number.parseInt(idFor('pick', name).slice(0, 8), 16) % range;

/**
 * Returns a function that gives each id a number from 0 to 1, which also depends on the name. Faster than `pick` for
 * hundreds of records.
 */
export function shuffler(name: string) {
  const seed = Number.parseInt(idFor(name).slice(0, 8), 16);
  return (id: string) => {
    let mixed = Math.imul(Number.parseInt(id.slice(-8), 16) ^ seed, 0x85ebca6b);
    mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
    return ((mixed ^ (mixed >>> 16)) >>> 0) / 4_294_967_296;
  };
}
