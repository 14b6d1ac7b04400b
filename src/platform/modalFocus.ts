import { AccessibilityInfo, Keyboard, TextInput, type View } from 'react-native';
import { coverScreens } from './BelowLayers';

/**
 * Manages the focus while a sheet covers the screens. On phones, this is the focus of screen readers, and the keyboard
 * has to close, because it would cover the sheet.
 */
export interface ModalFocus {
  /**
   * Moves the focus into the sheet until the returned function is called, which restores it. Elements below `layer`
   * can't be focused in the meantime. Omit `layer` if the sheet is part of a screen, because the navigator already does
   * this for the screens below.
   */
  hold(sheet: View, layer?: View | null): () => void;
  /** Remembers the focused element. The returned function restores the focus, unless another element has taken it. */
  mark(): () => void;
  /** Whether the user is typing. Optional prompts wait, because they would take focus from the field. */
  isInField(): boolean;
}

export const modalFocus: ModalFocus = {
  hold(sheet, layer) {
    if (Keyboard.isVisible()) Keyboard.dismiss();
    if (!layer) return () => {};
    const uncover = coverScreens();
    AccessibilityInfo.sendAccessibilityEvent(sheet, 'focus');
    return uncover;
  },
  mark: () => () => {},
  // On Android, a field keeps focus when the user closes the keyboard.
  isInField: () => Keyboard.isVisible() && !!TextInput.State.currentlyFocusedInput(),
};
