/**
 * Runs the first call of a burst at once and the last one when there has been silence for so long; those between are
 * dropped.
 */
export function held<Given extends unknown[]>(ms: number, run: (...given: Given) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let last: Given | null = null;
  return (...given: Given) => {
    if (timer) last = given;
    else run(...given);
    clearTimeout(timer);
    timer = setTimeout(() => {
      timer = undefined;
      if (last) run(...last);
      last = null;
    }, ms);
  };
}
