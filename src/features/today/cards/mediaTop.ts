/**
 * Returns the distance from the top of the window to a card's picture, which begins below the header. `inset` is the
 * height of the status bar.
 */
export const mediaTop = (inset: number, searchHidden: boolean) => inset + (searchHidden ? 57 : 137);
