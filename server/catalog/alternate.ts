/** Returns the first element of each list, then the second of each, and so on. */
export const alternate = <T>(lists: T[][]) =>
  Array.from({ length: Math.max(0, ...lists.map((list) => list.length)) }, (_, at) =>
    lists.flatMap((list) => list[at] ?? []),
  ).flat();
