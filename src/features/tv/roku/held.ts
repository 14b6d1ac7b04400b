/** Runs the first call of a series immediately, and the last call after a pause of `ms`. Skips the calls in between. */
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
