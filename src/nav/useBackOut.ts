import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { track } from '@/core/analytics';
import { shell } from '@/platform/shell';
import { closeSelf } from './closeSelf';
import type { ScreenProps } from './params';

/** Closes the screen when the user goes back by the device's or browser's button or by Escape, and reports that. */
export function useBackOut(
  { navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>,
  event?: string,
  origin?: string,
) {
  useFocusEffect(
    useCallback(
      () =>
        shell.onBack(() => {
          if (event) track(event, { location: origin });
          closeSelf({ navigation, route });
          return true;
        }),
      [navigation, route, event, origin],
    ),
  );
}
