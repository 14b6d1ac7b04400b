import { track } from '@/core/analytics';
import { closeSelf } from './closeSelf';
import type { ScreenProps } from './params';
import { useBack } from './useBack';

export const useBackOut = (screen: Pick<ScreenProps, 'navigation' | 'route'>, event?: string, origin?: string) =>
  useBack(() => {
    if (event) track(event, { location: origin });
    closeSelf(screen);
  });
