/** Does nothing, because browsers already skip images with an empty `alt`. */
export function fixPictures() {}
