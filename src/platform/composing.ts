/**
 * Whether a key press belongs to the input of Japanese, Chinese or Korean text. Safari reports the one that ends it only
 * by its key code.
 */
export const isComposing = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229;
