import { Problem } from './http/Problem';

/**
 * Wraps what a socket or a timer sets off. Nobody waits for its end, so an error there would end the whole service:
 * it is written down instead.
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
