/** Widens what can be touched and leaves the layout as it is. Browsers know no `hitSlop`. */
export const touchArea = (vertical: number, horizontal = vertical) => ({
  paddingVertical: vertical,
  marginVertical: -vertical,
  paddingHorizontal: horizontal,
  marginHorizontal: -horizontal,
});
