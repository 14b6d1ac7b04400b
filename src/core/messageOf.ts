import type { Failure } from './types';

/** The words for a failure, whatever its form. The one place that turns a failure into text. */
export function messageOf(error: Failure | null | undefined, fallback: string): string {
  if (typeof error !== 'object' || error === null) return error?.trim() ? error : fallback;
  // What a browser says when there is no network, "Failed to fetch", helps nobody.
  if ((error as Partial<Error>).name === 'TypeError') return fallback;
  // Calls with a missing argument answer with `error` in place of `message`.
  const text = error.message ?? (error as { error?: unknown }).error;
  return typeof text === 'string' && text.trim() ? text : fallback;
}

/** The server's code of a failure as a number. A code sent as a text counts too. */
export function codeOf(error: unknown): number | undefined {
  const code = typeof error === 'object' && error !== null ? (error as { code?: unknown }).code : undefined;
  const number = typeof code === 'string' && code.trim() ? Number(code) : code;
  return typeof number === 'number' && !Number.isNaN(number) ? number : undefined;
}
