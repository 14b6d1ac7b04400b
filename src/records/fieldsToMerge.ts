type Fields = Record<string, unknown>;

const idOf = (value: unknown) => (value && typeof value === 'object' ? (value as { _id?: unknown })._id : undefined);

function expandIds(before: unknown, value: unknown) {
  if (!Array.isArray(value) || !Array.isArray(before) || !value.some((one) => typeof one === 'string')) return value;
  const known = new Map(before.map((one) => [idOf(one), one]));
  return value.map((one: unknown) => (typeof one === 'string' ? (known.get(one) ?? one) : one));
}

/**
 * Returns the fields of `copy` that should overwrite those of `known`. Not every endpoint returns full records: a
 * missing field means "not included", and an id must not replace the record that it refers to.
 */
export function fieldsToMerge<R extends object>(known: R, copy: R): Partial<R> {
  const fields: Fields = {};
  for (const [name, value] of Object.entries(copy)) {
    const before = (known as Fields)[name];
    const isKnownId = typeof value === 'string' && idOf(before) === value;
    if (value !== undefined && !isKnownId) fields[name] = expandIds(before, value);
  }
  return fields as Partial<R>;
}
