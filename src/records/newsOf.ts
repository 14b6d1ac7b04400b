type Fields = Record<string, unknown>;

const idOf = (value: unknown) => (value && typeof value === 'object' ? (value as { _id?: unknown })._id : undefined);

/** Ids in a list stand for the records that are known from it. */
function withKnown(before: unknown, value: unknown) {
  if (!Array.isArray(value) || !Array.isArray(before) || !value.some((one) => typeof one === 'string')) return value;
  const known = new Map(before.map((one) => [idOf(one), one]));
  return value.map((one: unknown) => (typeof one === 'string' ? (known.get(one) ?? one) : one));
}

/**
 * What a copy says beyond what is known. Copies come from many places, some with less in them: a field that is missing
 * says nothing, and an id says nothing new of the record that it stands for.
 */
export function newsOf<R extends object>(known: R, copy: R): Partial<R> {
  const news: Fields = {};
  for (const [name, value] of Object.entries(copy)) {
    const before = (known as Fields)[name];
    const isKnownId = typeof value === 'string' && idOf(before) === value;
    if (value !== undefined && !isKnownId) news[name] = withKnown(before, value);
  }
  return news as Partial<R>;
}
