import { track } from '@/core/analytics';
import { closeSelf } from './closeSelf';
import type { ScreenProps } from './params';
import { useBack } from './useBack';

/** Closes the screen on Back or Escape, and tracks `event` if it is set. */
export const useBackOut = (screen: Pick<ScreenProps, 'navigation' | 'route'>, event?: string, origin?: string) =>
  useBack(() => {
    if (event) track(event, { location: origin });
    closeSelf(screen);
  });
