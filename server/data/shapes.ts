import * as v from 'valibot';

// What records are made of: types and greatest lengths.

export const words = (most: number) => v.pipe(v.string(), v.maxLength(most));

/** A text that says something. */
export const filled = (most: number) => v.pipe(v.string(), v.trim(), v.nonEmpty(), v.maxLength(most));

export const LONGEST_ID = 200;
export const id = words(LONGEST_ID);
/** A category, a kind, the name of somebody or something. */
export const name = words(100);
export const address = words(2000);
export const flag = v.boolean();
export const number = v.pipe(v.number(), v.finite());
/** A time as texts carry it. One that can't be read would come first or last in every list. */
export const date = v.pipe(
  words(100),
  v.check((text) => !Number.isNaN(Date.parse(text))),
);

/** Ids of records, or tags; a record that lacks the field has none. */
export const ids = v.optional(v.array(id), []);
export const off = v.optional(flag, false);

const isShort = (value: unknown, most: number) => (JSON.stringify(value) ?? '').length <= most;

/** What only the app reads: any JSON, if it is short. */
export const small = (most = 5000) =>
  v.pipe(
    v.unknown(),
    v.check((value) => isShort(value, most)),
  );
/** A record of the app's own, such as what a comment shows beside its words. */
export const thing = v.pipe(
  v.looseObject({}),
  v.check((value) => isShort(value, 20_000)),
);
export const place = v.object({ type: v.optional(name), coordinates: v.array(number) });

const withoutNulls = (fields: unknown) =>
  Object.fromEntries(Object.entries(fields ?? {}).filter(([, value]) => value !== null && value !== undefined));

/**
 * What may be sent of a record: these fields, each of which may be missing or null. Whatever else comes is left out.
 * `checked(call.body.list, some(listRecord.entries, ['title', 'description']))`
 */
export function some<Fields extends v.ObjectEntries, Name extends keyof Fields>(fields: Fields, names: Name[]) {
  const chosen = Object.fromEntries(names.map((one) => [one, fields[one]])) as Pick<Fields, Name>;
  return v.pipe(v.unknown(), v.transform(withoutNulls), v.partial(v.object(chosen)));
}
