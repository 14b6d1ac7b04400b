/** Does nothing, because browsers zoom the whole page and don't clip letters. */
export function fixTexts() {}
