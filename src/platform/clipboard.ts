import * as ExpoClipboard from 'expo-clipboard';
import { settle } from './settle';

/** The system's clipboard. Tells whether the text got there. */
export const clipboard = {
  copy: (text: string) => settle(() => ExpoClipboard.setStringAsync(text), false),
};
