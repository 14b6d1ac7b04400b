import * as ExpoClipboard from 'expo-clipboard';
import { settle } from './settle';

/** The system's clipboard. Returns whether the text was copied. */
export const clipboard = {
  copy: (text: string) => settle(() => ExpoClipboard.setStringAsync(text), false),
};
