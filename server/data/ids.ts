import { createHash, randomBytes } from 'node:crypto';

export const newId = () => randomBytes(12).toString('hex');

/** Returns an id that depends only on the name. Sample records use it, so their ids stay the same after a restart. */
export const idFor = (...name: (string | number)[]) =>
  createHash('sha1').update(name.join('/')).digest('hex').slice(0, 24);

/** Returns a number below `range` that depends only on the name. */
export const pick = (name: string, range: number) => Number.parseInt(idFor('pick', name).slice(0, 8), 16) % range;
