import { track } from '@/core/analytics';
import { closeSelf } from './closeSelf';
import type { ScreenProps } from './params';
import { useBack } from './useBack';

/** Closes the screen when the user goes back by the device's or browser's button or by Escape, and reports that. */
export const useBackOut = (screen: Pick<ScreenProps, 'navigation' | 'route'>, event?: string, origin?: string) =>
  useBack(() => {
    if (event) track(event, { location: origin });
    closeSelf(screen);
  });
