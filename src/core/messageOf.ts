import type { Failure } from './types';

/** Whether a value is an error that the program itself, or the browser, has thrown. */
export const isError = (value: unknown): value is Error =>
  value instanceof Error || Object.prototype.toString.call(value) === '[object Error]';

/**
 * The words for a failure, whatever its form. The one place that turns a failure into text: users read the server's own
 * words or the caller's. What the program throws speaks of addresses, statuses, parsers and arguments.
 */
export function messageOf(error: Failure | null | undefined, fallback: string): string {
  const text = typeof error === 'object' && !isError(error) ? error?.message : error;
  return typeof text === 'string' && text.trim() ? text : fallback;
}

/** The server's code of a failure as a number. A code sent as a text counts too. */
export function codeOf(error: unknown): number | undefined {
  const code = typeof error === 'object' && error !== null ? (error as { code?: unknown }).code : undefined;
  const number = typeof code === 'string' && code.trim() ? Number(code) : code;
  return typeof number === 'number' && !Number.isNaN(number) ? number : undefined;
}
