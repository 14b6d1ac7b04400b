/** Returns the top of a card's picture, below the header. `inset` is the height of the status bar. */
export const mediaTop = (inset: number, searchHidden: boolean) => inset + (searchHidden ? 57 : 137);
