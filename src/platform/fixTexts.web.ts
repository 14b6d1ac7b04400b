/** Browsers enlarge the whole page, which is theirs to do, and draw letters beyond their line. */
export function fixTexts() {}
