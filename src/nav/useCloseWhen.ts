import { useEffect } from 'react';
import { closeSelf } from './closeSelf';
import type { ScreenProps } from './params';

/** Closes the calling screen, also while another one covers it, when its subject no longer exists for the user. */
export function useCloseWhen(isGone: boolean, { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>) {
  useEffect(() => {
    if (isGone) closeSelf({ navigation, route });
  }, [isGone, navigation, route]);
}
