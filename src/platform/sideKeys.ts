/** Subscribes to the keys for the next and previous page. Phones have none. */
export const sideKeys = { listen: (_step: (by: 1 | -1) => void) => () => {} };
