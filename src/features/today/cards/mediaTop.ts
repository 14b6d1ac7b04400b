/** Where a card's picture begins, below the header; `inset` is the height of the system's status bar. */
export const mediaTop = (inset: number, searchHidden: boolean) => inset + (searchHidden ? 57 : 137);
