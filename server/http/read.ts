import type { Fields } from './Call';
import { Problem } from './Problem';

/** Readers of what a request brings. Whatever has another form counts as missing. */
export const text = (value: unknown): string =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : '';

export const record = (value: unknown): Fields =>
  value && typeof value === 'object' && !Array.isArray(value) ? (value as Fields) : {};

export const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

export const texts = (value: unknown): string[] => list(value).map(text).filter(Boolean);

/** An id given as a text or as a record that has one. */
export const idOf = (value: unknown): string => text(value) || text(record(value)._id);

/** Ids given as a list (of texts or records) or as one text with commas. */
export const ids = (value: unknown): string[] =>
  (typeof value === 'string' ? value.split(',') : list(value).map(idOf)).map((id) => id.trim()).filter(Boolean);

/** The time before which a page ends. Missing or unreadable: no limit. */
export function before(value: unknown): string {
  // A date written with its time zone arrives with "+" turned into a blank.
  const time = Date.parse(text(value).replace(/GMT (\d{4})/, 'GMT+$1'));
  return Number.isNaN(time) ? '9999' : new Date(time).toISOString();
}

export const count = (value: unknown, fallback: number, most = 100): number => {
  const number = Number.parseInt(text(value), 10);
  return number > 0 ? Math.min(number, most) : fallback;
};

/** A text that must be there. */
export function needed(value: unknown, name: string, most = 10_000): string {
  const found = text(value).trim();
  if (!found) throw new Problem(`${name} is missing.`);
  if (found.length > most) throw new Problem(`${name} is too long.`);
  return found;
}
