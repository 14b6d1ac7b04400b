import { useEffect } from 'react';
import { closeSelf } from './closeSelf';
import type { ScreenProps } from './params';

/** Closes the calling screen when its subject no longer exists for the user, even while another screen covers it. */
export function useCloseWhen(isGone: boolean, { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>) {
  useEffect(() => {
    if (isGone) closeSelf({ navigation, route });
  }, [isGone, navigation, route]);
}
