import type { View } from 'react-native';

/** Where the keyboard acts while a sheet covers the screens. A phone's readers keep to it by its role. */
export interface ModalFocus {
  /** Moves into the sheet and stays there until the returned function is called, which leads back. */
  hold(sheet: View): () => void;
}

export const modalFocus: ModalFocus = { hold: () => () => {} };
