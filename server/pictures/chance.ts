import { idFor } from '../data/ids';

/** Creates a random number generator that is seeded with a name. */
export function chance(name: string) {
  let state = Number.parseInt(idFor('chance', name).slice(0, 8), 16);
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296;
  };
  return {
    between: (low: number, high: number) => low + next() * (high - low),
    whole: (below: number) => Math.floor(next() * below),
    one: <T>(choices: readonly T[]): T => choices[Math.floor(next() * choices.length)] as T,
  };
}

export type Chance = ReturnType<typeof chance>;
