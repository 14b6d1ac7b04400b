import { setBackgroundColorAsync } from 'expo-system-ui';
import { startPicture } from './startPicture';

/** The color behind the app: visible during rotations, behind keyboards and when overscrolling. */
export interface Backdrop {
  set(colour: string, dark: boolean): void;
}

export const backdrop: Backdrop = {
  set: (colour) => void startPicture.hasLeft.then(() => setBackgroundColorAsync(colour)).catch(() => {}),
};
