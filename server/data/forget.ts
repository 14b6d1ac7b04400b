import type { Table } from './Table';
import type { World } from './World';

/** Optional fields that a record can't do without either, such as the list of a tip. */
const PLACES = new Set(['listId', 'belongsTo']);

type Test = (text: string) => boolean;
type Change = (text: string) => string;

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Whether a value is the id of a deleted record, or an object that refers to one: `{ user: id, by: id }`. */
const refersTo = (isGone: Test, value: unknown) =>
  isObject(value)
    ? !Array.isArray(value) && Object.values(value).some((one) => typeof one === 'string' && isGone(one))
    : typeof value === 'string' && isGone(value);

/** Removes references to deleted records. Returns the same value if there are none. */
function without(isGone: Test, edit: Change, value: unknown): unknown {
  if (refersTo(isGone, value)) return undefined;
  if (typeof value === 'string') return edit(value);
  if (!isObject(value)) return value;
  const before = Object.entries(value);
  const after = before
    .map(([key, one]) => [key, without(isGone, edit, one)] as const)
    .filter(([, one]) => one !== undefined);
  if (after.length === before.length && after.every(([, one], at) => one === before[at]![1])) return value;
  return Array.isArray(value) ? after.map(([, one]) => one) : Object.fromEntries(after);
}

/**
 * Deletes these records, all that can't be without them, such as a user's lists and the comments on those, and every
 * reference to any of them. `edit` is applied to the texts that remain.
 */
export function forget(world: World, ids: string[], edit: Change = (text) => text) {
  const gone = new Set(ids);
  /** Messages refer to what they are about as "kind/id". */
  const isGone: Test = (text) => gone.has(text) || gone.has(/^\w+\/(\w+)$/.exec(text)?.[1] ?? '');
  const isLost = (record: { _id: string }, { shape }: Table<{ _id: string }>) => {
    const { entries } = shape as unknown as { entries: Record<string, { type: string } | undefined> };
    const isNeeded = (field: string) => PLACES.has(field) || (entries[field]?.type ?? 'optional') !== 'optional';
    return Object.entries(record).some(([field, value]) => refersTo(isGone, value) && isNeeded(field));
  };

  for (let before = -1; before !== gone.size; ) {
    before = gone.size;
    for (const [, table] of world.tables())
      for (const record of table.all()) {
        if (!isLost(record, table)) continue;
        gone.add(record._id);
        table.delete(record._id);
      }
  }

  for (const [, table] of world.tables())
    for (const record of table.all() as (Record<string, unknown> & { _id: string })[])
      for (const [field, value] of Object.entries(record)) {
        const left = without(isGone, edit, value);
        if (left === value) continue;
        if (left === undefined) delete record[field];
        else record[field] = left;
      }

  for (const answer of world.answers.all()) {
    const given: unknown = JSON.parse(answer.json);
    const left = without(isGone, edit, given);
    if (left !== given) answer.json = JSON.stringify(left ?? {});
  }
}
