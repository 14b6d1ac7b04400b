import { pack, unpack } from './packed';
import type { Table } from './Table';
import type { World } from './World';

/**
 * Optional fields that make a record depend on another one. For example, a comment with a `listId` is deleted together
 * with that list.
 */
const PLACES = new Set(['listId', 'belongsTo']);

type Test = (text: string) => boolean;
type Change = (text: string) => string;

type Stored = Record<string, unknown> & { _id: string };

function neededFields({ shape }: Table<{ _id: string }>) {
  const { entries } = shape as unknown as { entries: Record<string, { type: string }> };
  return Object.keys(entries).filter((field) => PLACES.has(field) || entries[field]!.type !== 'optional');
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Whether a value is the id of a deleted record, or an object that refers to one, such as `{ user: id, by: id }`. */
const refersTo = (isGone: Test, value: unknown) =>
  isObject(value)
    ? !Array.isArray(value) && Object.values(value).some((one) => typeof one === 'string' && isGone(one))
    : typeof value === 'string' && isGone(value);

/** Whether a value contains neither references to deleted records nor text that `edit` would change. */
function isClean(isGone: Test, edit: Change, value: unknown): boolean {
  if (typeof value === 'string') return !isGone(value) && edit(value) === value;
  if (!isObject(value)) return true;
  const parts = value as Record<string, unknown>;
  for (const key in parts) if (!isClean(isGone, edit, parts[key])) return false;
  return true;
}

function without(isGone: Test, edit: Change, value: unknown): unknown {
  if (refersTo(isGone, value)) return undefined;
  if (typeof value === 'string') return edit(value);
  if (!isObject(value)) return value;
  const left = Object.entries(value)
    .map(([key, one]) => [key, without(isGone, edit, one)] as const)
    .filter(([, one]) => one !== undefined);
  return Array.isArray(value) ? left.map(([, one]) => one) : Object.fromEntries(left);
}

const MAX_TURN_MS = 15;

/** Returns a function to call between the steps of a long task. It pauses regularly, so that other requests can run. */
function createPause() {
  let began = performance.now();
  return async () => {
    if (performance.now() - began < MAX_TURN_MS) return;
    await new Promise((resolve) => setImmediate(resolve));
    began = performance.now();
  };
}

/** Number of records that are read before checking the time. */
const RECORDS_PER_BATCH = 500;

function* slicesOf(world: World) {
  for (const [, table] of world.tables()) {
    const records = table.all() as Stored[];
    for (let at = 0; at < records.length; at += RECORDS_PER_BATCH)
      yield { table, records: records.slice(at, at + RECORDS_PER_BATCH) };
  }
}

/** Returns a test for references to these records. Messages refer to their subjects with the kind, as in "list/5f…". */
const referenceTest =
  (ids: Set<string>): Test =>
  (text) =>
    ids.has(text) || (text.includes('/') && ids.has(text.slice(text.indexOf('/') + 1)));

/** Returns the ids of these records and of all that depend on them, such as a user's lists and the comments on those. */
export function withDependents(world: World, ids: string[]) {
  const found = new Set(ids);
  const isFound = referenceTest(found);
  for (let before = -1; before !== found.size;) {
    before = found.size;
    for (const [, table] of world.tables()) {
      const needed = neededFields(table);
      for (const record of table.all() as Stored[])
        if (needed.some((field) => refersTo(isFound, record[field]))) found.add(record._id);
    }
  }
  return found;
}

/**
 * Deletes these records, every reference to them, and all records that depend on them, such as a user's lists and the
 * comments on those. Applies `edit` to all remaining text. Reads the whole world, with pauses for other requests.
 */
export async function forget(world: World, ids: string[], edit: Change = (text) => text) {
  const gone = new Set(ids);
  const isGone = referenceTest(gone);
  /** The given records. They are deleted last, so that an interrupted deletion can be repeated. */
  const first = new Set(ids);
  const pause = createPause();
  const needed = new Map(world.tables().map(([, table]) => [table, neededFields(table)]));
  for (let before = -1; before !== gone.size;) {
    before = gone.size;
    for (const { table, records } of slicesOf(world)) {
      for (const record of records) {
        if (first.has(record._id) || !needed.get(table)!.some((field) => refersTo(isGone, record[field]))) continue;
        gone.add(record._id);
        table.delete(record._id);
      }
      await pause();
    }
  }

  for (const { records } of slicesOf(world)) {
    for (const record of records.filter(({ _id }) => !first.has(_id)))
      for (const field in record) {
        if (isClean(isGone, edit, record[field])) continue;
        const left = without(isGone, edit, record[field]);
        if (left === undefined) delete record[field];
        else record[field] = left;
      }
    await pause();
  }

  for (const answer of world.answers.all()) {
    const given: unknown = JSON.parse(unpack(answer.json));
    if (!isClean(isGone, edit, given)) answer.json = pack(JSON.stringify(without(isGone, edit, given) ?? {}));
    await pause();
  }
  for (const [, table] of world.tables()) for (const id of ids) table.delete(id);
}
