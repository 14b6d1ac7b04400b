import { setBackgroundColorAsync } from 'expo-system-ui';
import { startPicture } from './startPicture';

/** The color behind the app: visible during rotations, behind keyboards and when overscrolling. */
export interface Backdrop {
  set(color: string, dark: boolean): void;
}

export const backdrop: Backdrop = {
  set: (color) => void startPicture.hasLeft.then(() => setBackgroundColorAsync(color)).catch(() => {}),
};
