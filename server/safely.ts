import { Problem } from './http/Problem';

/**
 * Wraps a function whose errors no caller can catch, such as the callback of a socket or timer. Logs them, except for a
 * `Problem`.
 */
export const safely =
  <Given extends unknown[]>(what: string, run: (...given: Given) => unknown) =>
  (...given: Given) => {
    try {
      run(...given);
    } catch (error) {
      if (!(error instanceof Problem)) console.error(what, error);
    }
  };
