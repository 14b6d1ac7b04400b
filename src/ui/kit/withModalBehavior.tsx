import { useFocusEffect } from '@react-navigation/native';
import { useCallback, type ComponentType } from 'react';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { shell } from '@/platform/shell';
import { dressAs } from './wrapping';

/**
 * Makes a modal of a screen: no header, and the back button closes it while it is in front, or does nothing at all
 * with the parameter `disableBack`.
 */
export function withModalBehavior<P extends ScreenProps>(Component: ComponentType<P>) {
  function WithModalBehavior(props: P) {
    const { navigation, route } = props;
    const params = route.params as { disableBack?: boolean } | undefined;
    const disabled = !!params?.disableBack;
    useFocusEffect(
      useCallback(
        () =>
          shell.onBack(() => {
            if (!disabled) closeSelf({ navigation, route });
            return true;
          }),
        [disabled, navigation, route],
      ),
    );
    return <Component {...props} />;
  }
  return Object.assign(dressAs(WithModalBehavior, Component, 'WithModalBehavior'), {
    navigationOptions: { headerShown: false },
  });
}
