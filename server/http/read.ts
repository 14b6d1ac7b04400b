import * as v from 'valibot';
import { MAX_ID_LENGTH } from '../data/shapes';
import type { Fields } from './Call';
import { Problem } from './Problem';

const plainName = (issue: v.BaseIssue<unknown>) =>
  String(issue.path?.findLast(({ key }) => typeof key === 'string')?.key ?? 'request')
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .toLowerCase();

const tooLong = (name: string, most: number) =>
  new Problem(`${name} is too long. It can have up to ${most.toLocaleString('en')} characters.`);

/** Returns a value from a request if it has the given shape. Throws otherwise. Use it for values that are stored. */
export function checked<Shape extends v.GenericSchema>(value: unknown, shape: Shape): v.InferOutput<Shape> {
  const found = v.safeParse(shape, value, { abortEarly: true });
  if (found.success) return found.output;
  const [issue] = found.issues;
  if (issue.type === 'max_length') throw tooLong(`The ${plainName(issue)}`, Number(issue.requirement));
  if (issue.type === 'non_empty' || issue.input === undefined) throw new Problem(`The ${plainName(issue)} is missing.`);
  throw new Problem(`The ${plainName(issue)} could not be read.`);
}

/**
 * Converts a string or number to a string. Returns an empty string for anything else. Unlike `checked`, it doesn't
 * limit the length.
 */
export const text = (value: unknown): string =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : '';

export const record = (value: unknown): Fields =>
  value && typeof value === 'object' && !Array.isArray(value) ? (value as Fields) : {};

const MAX_COUNT = 2000;

export function list(value: unknown, most = MAX_COUNT): unknown[] {
  if (!Array.isArray(value)) return [];
  if (value.length > most) throw new Problem(`This is too much at once: ${most.toLocaleString('en')} at most.`);
  return value as unknown[];
}

export const texts = (value: unknown): string[] => [...new Set(list(value).map(text).filter(Boolean))];

export const MAX_HASHTAG_LENGTH = 25;
export const hashtagsIn = (value: string): string[] =>
  Array.from(value.matchAll(/#(\w+)/g), ([, tag]) => tag!.slice(0, MAX_HASHTAG_LENGTH));

export const idOf = (value: unknown): string => text(value) || text(record(value)._id);

/** Returns ids, without duplicates, from a list of ids or records, or from a comma-separated string. */
export function ids(value: unknown): string[] {
  const all = list(typeof value === 'string' ? value.split(',') : value).map(idOf);
  return [...new Set(all.map((id) => id.trim()))].filter((id) => id && id.length <= MAX_ID_LENGTH);
}

/**
 * Parses the date in a request for older records. If it is missing or invalid, returns a date in the far future, so
 * that all records are older.
 */
export function before(value: unknown): string {
  // In a URL, "+" stands for a space, so the time zone in "GMT+0200" arrives as "GMT 0200".
  const time = Date.parse(text(value).replace(/GMT (\d{4})/, 'GMT+$1'));
  return Number.isNaN(time) ? '9999' : new Date(time).toISOString();
}

export const count = (value: unknown, fallback: number, most = 100): number => {
  const number = Number.parseInt(text(value), 10);
  return number > 0 ? Math.min(number, most) : fallback;
};

/** Returns a required string. Throws if it is missing or too long. */
export function needed(value: unknown, name: string, most = 10_000): string {
  const found = text(value).trim();
  if (!found) throw new Problem(`${name} is missing.`);
  if (found.length > most) throw tooLong(name, most);
  return found;
}
