/** Browsers enlarge the whole page, which is theirs to do. */
export function fixTextSize() {}
