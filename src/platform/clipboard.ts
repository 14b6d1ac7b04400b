import * as ExpoClipboard from 'expo-clipboard';
import { settle } from './settle';

export const clipboard = {
  copy: (text: string) => settle(() => ExpoClipboard.setStringAsync(text), false),
};
