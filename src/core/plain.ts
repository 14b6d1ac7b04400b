import { isObservable, toJS } from 'mobx';

/** A deep plain copy of an observable value; any other value as it is. */
export const toPlain = <T>(value: T): T => (isObservable(value) ? toJS(value) : value);

/** A new record whose values are plain. Only the top level is looked at. */
export const plainRecord = (record?: object | null): Record<string, unknown> =>
  Object.fromEntries(Object.entries(record ?? {}).map(([name, value]) => [name, toPlain(value)]));
