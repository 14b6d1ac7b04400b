import type { ComponentType } from 'react';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { dressAs } from './wrapping';

/**
 * Makes a modal of a screen: no header, and the back button closes it while it is in front, or does nothing at all
 * with the parameter `disableBack`.
 */
export function withModalBehavior<P extends ScreenProps>(Component: ComponentType<P>) {
  function WithModalBehavior(props: P) {
    const params = props.route.params as { disableBack?: boolean } | undefined;
    useBack(() => {
      if (!params?.disableBack) closeSelf(props);
    });
    return <Component {...props} />;
  }
  return Object.assign(dressAs(WithModalBehavior, Component, 'WithModalBehavior'), {
    navigationOptions: { headerShown: false },
  });
}
