import { useEffect } from 'react';
import { closeSelf } from './closeSelf';
import type { ScreenProps } from './params';

/**
 * Closes the calling screen when its content has been deleted or the user has blocked the author, even while another
 * screen covers it.
 */
export function useCloseWhen(isGone: boolean, { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>) {
  useEffect(() => {
    if (isGone) closeSelf({ navigation, route });
  }, [isGone, navigation, route]);
}
