/**
 * Whether the user pressed the key while composing Japanese, Chinese or Korean text. In Safari, `isComposing` is
 * already false for the key press that confirms the text, but its key code is 229.
 */
export const isComposing = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229;
