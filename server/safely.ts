import { Problem } from './http/Problem';

/** Wraps the callback of a socket or timer, whose errors no caller can catch. Logs them, except for a `Problem`. */
export const safely =
  <Given extends unknown[]>(what: string, run: (...given: Given) => unknown) =>
  (...given: Given) => {
    try {
      run(...given);
    } catch (error) {
      if (!(error instanceof Problem)) console.error(what, error);
    }
  };
