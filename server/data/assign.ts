import type { Exact } from '@/api/Exact';

/** Like `Object.assign`, but the compiler rejects fields that the record doesn't have. */
export const assign = <T extends object, Given extends Partial<T>>(record: T, given: Given & Exact<Given, T>): T =>
  Object.assign(record, given);
