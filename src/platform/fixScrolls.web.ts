/** Does nothing, because browsers handle taps on the clock. */
export function fixScrolls() {}
