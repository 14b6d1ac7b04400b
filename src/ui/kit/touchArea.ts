/** Widens what can be touched and leaves the layout as it is. Browsers know no `hitSlop`. */
export const touchArea = (vertical: number, horizontal = vertical) => ({
  paddingVertical: vertical,
  marginVertical: -vertical,
  paddingHorizontal: horizontal,
  marginHorizontal: -horizontal,
});

/** What a thing of this size lacks on each side to be touched with ease: its `hitSlop`. */
export const missingReach = (size: number) => Math.max(0, (44 - size) / 2);

/** An icon that can be pressed, in the middle of a square that is easy to hit. */
export const touchSquare = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const;
