/**
 * Returns a style that enlarges a touch target without changing the layout. It also works in browsers, which don't
 * support `hitSlop`.
 */
export const touchArea = (vertical: number, horizontal = vertical) => ({
  paddingVertical: vertical,
  marginVertical: -vertical,
  paddingHorizontal: horizontal,
  marginHorizontal: -horizontal,
});

/** Returns the `hitSlop` that extends an element of this size to 44 points. */
export const missingReach = (size: number) => Math.max(0, (44 - size) / 2);

export const touchSquare = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const;
