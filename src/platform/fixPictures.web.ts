/** Browsers pass by such pictures themselves. */
export function fixPictures() {}
