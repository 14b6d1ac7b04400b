import { Keyboard, TextInput, type View } from 'react-native';

/** Where the keyboard acts while a sheet covers the screens. A phone's readers keep to it by its role. */
export interface ModalFocus {
  /**
   * Moves into the sheet until the returned function is called, which leads back. What stands before `layer` on the
   * page can't be reached meanwhile; a sheet that is a screen has no need of it, since the navigator sees to that.
   */
  hold(sheet: View, layer?: View | null): () => void;
  /** Notes what has the keyboard. The returned function gives it back, unless something else has taken it. */
  mark(): () => void;
  /** Whether the user writes: what nobody asked for has to wait, or it would take the keyboard. */
  isInField(): boolean;
}

export const modalFocus: ModalFocus = {
  hold: () => () => {},
  mark: () => () => {},
  // A field that is focused again while its page closes stays the focused one for good, but has no keyboard.
  isInField: () => Keyboard.isVisible() && !!TextInput.State.currentlyFocusedInput(),
};
