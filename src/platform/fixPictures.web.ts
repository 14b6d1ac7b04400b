/** Does nothing, because in browsers, screen readers already skip images with an empty `alt`. */
export function fixPictures() {}
