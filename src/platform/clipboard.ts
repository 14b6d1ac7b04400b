import * as ExpoClipboard from 'expo-clipboard';
import { settle } from './settle';

/** `copy` returns whether it succeeded. */
export const clipboard = {
  copy: (text: string) => settle(() => ExpoClipboard.setStringAsync(text), false),
};
