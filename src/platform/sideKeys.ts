/** Hears the keys that lead to the next and the last page. Phones have none. */
export const sideKeys = { listen: (_step: (by: 1 | -1) => void) => () => {} };
