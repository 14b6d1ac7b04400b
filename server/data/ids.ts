import { createHash, randomBytes } from 'node:crypto';

export const newId = () => randomBytes(12).toString('hex');

/** Returns the same id for the same name at each start, for sample records. */
export const idFor = (...name: (string | number)[]) =>
  createHash('sha1').update(name.join('/')).digest('hex').slice(0, 24);

/** Returns a number below `range` that depends only on the name. */
export const pick = (name: string, range: number) => Number.parseInt(idFor('pick', name).slice(0, 8), 16) % range;
