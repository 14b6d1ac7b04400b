import { isObservable, toJS } from 'mobx';

/** Converts an observable value to a plain one, including nested values. Returns other values unchanged. */
export const toPlain = <T>(value: T): T => (isObservable(value) ? toJS(value) : value);

export const plainRecord = (record?: object | null): Record<string, unknown> =>
  Object.fromEntries(Object.entries(record ?? {}).map(([name, value]) => [name, toPlain(value)]));
