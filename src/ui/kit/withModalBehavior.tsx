import { useEffect, type ComponentType } from 'react';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { dressAs } from './wrapping';

/**
 * Turns a screen into a modal, which has no header and closes on Back. With the parameter `disableBack`, it ignores
 * Back.
 */
export function withModalBehavior<P extends ScreenProps>(Component: ComponentType<P>) {
  function WithModalBehavior(props: P) {
    const params = props.route.params as { disableBack?: boolean } | undefined;
    useBack(() => {
      if (!params?.disableBack) closeSelf(props);
    });
    const isFixed = !!params?.disableBack;
    const { navigation } = props;
    // On iPhones, swiping down would close it, too.
    useEffect(() => {
      if (isFixed) navigation.setOptions({ gestureEnabled: false });
    }, [isFixed, navigation]);
    return <Component {...props} />;
  }
  return Object.assign(dressAs(WithModalBehavior, Component, 'WithModalBehavior'), {
    navigationOptions: { headerShown: false },
  });
}
