import { createHash, randomBytes } from 'node:crypto';

/** A new id: 24 hex digits. */
export const newId = () => randomBytes(12).toString('hex');

/** The same id for the same name at every start, for records of the seed. */
export const idFor = (...name: (string | number)[]) =>
  createHash('sha1').update(name.join('/')).digest('hex').slice(0, 24);

/** A number below `range` that belongs to the name. */
export const pick = (name: string, range: number) => Number.parseInt(idFor('pick', name).slice(0, 8), 16) % range;
