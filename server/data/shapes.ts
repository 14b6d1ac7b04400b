import * as v from 'valibot';

// Building blocks of records: types and maximum lengths.

export const words = (most: number) => v.pipe(v.string(), v.maxLength(most));

/** Text that isn't blank. */
export const filled = (most: number) => v.pipe(v.string(), v.trim(), v.nonEmpty(), v.maxLength(most));

export const MAX_ID_LENGTH = 200;
export const id = words(MAX_ID_LENGTH);
export const name = words(100);
export const address = words(2000);
export const flag = v.boolean();
export const number = v.pipe(v.number(), v.finite());
/** A valid date. Invalid ones would always be sorted first or last. */
export const date = v.pipe(
  words(100),
  v.check((text) => !Number.isNaN(Date.parse(text))),
);

/** Ids of records, or tags. Empty if the field is missing. */
export const ids = v.optional(v.array(id), []);
export const off = v.optional(flag, false);

const isShort = (value: unknown, most: number) => (JSON.stringify(value) ?? '').length <= most;

export const small = (most = 5000) =>
  v.pipe(
    v.unknown(),
    v.check((value) => isShort(value, most)),
  );
/** An object that the server stores without looking at its fields, such as a comment's attachment. */
export const thing = v.pipe(
  v.looseObject({}),
  v.check((value) => isShort(value, 20_000)),
);
export const place = v.object({ type: v.optional(name), coordinates: v.array(number) });

const withoutNulls = (fields: unknown) =>
  Object.fromEntries(Object.entries(fields ?? {}).filter(([, value]) => value !== null && value !== undefined));

/**
 * Returns a shape for requests with these fields, each of which may be missing or null. Drops all other fields.
 * Example: `checked(call.body.list, some(listRecord.entries, ['title', 'description']))`
 */
export function some<Fields extends v.ObjectEntries, Name extends keyof Fields>(fields: Fields, names: Name[]) {
  const chosen = Object.fromEntries(names.map((one) => [one, fields[one]])) as Pick<Fields, Name>;
  return v.pipe(v.unknown(), v.transform(withoutNulls), v.partial(v.object(chosen)));
}
