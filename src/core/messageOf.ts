import type { Failure } from './types';

/** Whether a value is an exception, thrown by our code or by the platform. */
export const isError = (value: unknown): value is Error =>
  value instanceof Error || Object.prototype.toString.call(value) === '[object Error]';

/** A failure without a known reason. It has no message, so `messageOf` returns the fallback. */
export const NO_REASON: Failure = {};

/**
 * Returns the text to display for an error: the server's message or the fallback. The messages of exceptions are for
 * developers, so users never see them. Don't turn errors into text in any other way.
 */
export function messageOf(error: Failure | null | undefined, fallback: string): string {
  const text = typeof error === 'object' && !isError(error) ? error?.message : error;
  return typeof text === 'string' && text.trim() ? text : fallback;
}

/** Whether the server has rejected the request. If not, the server couldn't be reached or has failed. */
export const isRejection = (error: unknown) => codeOf(error) !== undefined && !(error instanceof Error);

export function codeOf(error: unknown): number | undefined {
  const code = typeof error === 'object' && error !== null ? (error as { code?: unknown }).code : undefined;
  const number = typeof code === 'string' && code.trim() ? Number(code) : code;
  return typeof number === 'number' && !Number.isNaN(number) ? number : undefined;
}
