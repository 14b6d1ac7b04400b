/** Creates a seeded random number generator. */
export function dice(seed: string) {
  let state = 0;
  for (const letter of seed) state = Math.imul(state ^ letter.charCodeAt(0), 0x01000193) + 0x9e3779b9;
  const next = (below: number) => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // `>>> 0` makes the number unsigned, so the remainder is from 0 to `below` - 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) % below;
  };
  // `all` must not be empty, because `next(0)` is NaN and the result would be undefined.
  return { next, oneOf: <T>(all: readonly T[]): T => all[next(all.length)]! };
}
export type Dice = ReturnType<typeof dice>;
