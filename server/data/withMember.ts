/** Returns the ids with this one at the end, or without it. */
export const withMember = (ids: readonly string[], id: string, isIn: boolean): string[] => [
  ...ids.filter((other) => other !== id),
  ...(isIn ? [id] : []),
];
