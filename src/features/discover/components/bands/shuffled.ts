export function shuffled<T>(things: readonly T[]): T[] {
  const all = Array.from(things);
  for (let last = all.length - 1; last > 0; last -= 1) {
    const other = Math.floor(Math.random() * (last + 1));
    [all[last], all[other]] = [all[other]!, all[last]!];
  }
  return all;
}

const ranks = new WeakMap<object, Map<string, number>>();

/**
 * Returns a copy in a random order that stays the same for the same `owner`. Pass a band's layout as `owner`, so that
 * the band's entries keep their order after a reload.
 */
export function shuffledFor<T>(owner: object, things: readonly T[], keyOf: (thing: T) => string): T[] {
  const known = ranks.get(owner) ?? new Map<string, number>();
  ranks.set(owner, known);
  const rankOf = (thing: T) => {
    const key = keyOf(thing);
    const rank = known.get(key) ?? Math.random();
    known.set(key, rank);
    return rank;
  };
  return things
    .map((thing) => ({ thing, rank: rankOf(thing) }))
    .sort((one, other) => one.rank - other.rank)
    .map(({ thing }) => thing);
}
