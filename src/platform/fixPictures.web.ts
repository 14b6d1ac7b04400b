/** Browsers skip such images by themselves. */
export function fixPictures() {}
