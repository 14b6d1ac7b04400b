/** The same things in an order by chance, each order as likely as any other. */
export function shuffled<T>(things: readonly T[]): T[] {
  const all = Array.from(things);
  for (let last = all.length - 1; last > 0; last -= 1) {
    const other = Math.floor(Math.random() * (last + 1));
    [all[last], all[other]] = [all[other]!, all[last]!];
  }
  return all;
}
