/** Returns the ids with `id` at the end, or without it if `isIn` is false. */
export const withMember = (ids: readonly string[], id: string, isIn: boolean): string[] => [
  ...ids.filter((other) => other !== id),
  ...(isIn ? [id] : []),
];
