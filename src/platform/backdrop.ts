import { setBackgroundColorAsync } from 'expo-system-ui';
import { startPicture } from './startPicture';

/** What the system draws where the app draws nothing: behind a turning or growing window, a keyboard, an overscrolled page. */
export interface Backdrop {
  set(colour: string, dark: boolean): void;
}

export const backdrop: Backdrop = {
  set: (colour) => void startPicture.hasLeft.then(() => setBackgroundColorAsync(colour)).catch(() => {}),
};
