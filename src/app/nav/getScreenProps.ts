import type { Theme } from '@react-navigation/native';
import type { ComponentType } from 'react';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import type { RouteEntry } from './screen';

/** Converts a route to the navigator's props. The header gets the theme's colors. */
export const getScreenProps = ({ name, getComponent, initialParams = {} }: RouteEntry, theme: Theme) => ({
  name,
  // The navigator's type only accepts components without props.
  getComponent: getComponent as () => ComponentType<object>,
  initialParams,
  options: (props: object) => {
    const { navigationOptions } = getComponent();
    const own =
      typeof navigationOptions === 'function'
        ? navigationOptions({ ...(props as ScreenProps), theme })
        : navigationOptions;
    return NavigationHeaders.applyOverrides(own, theme);
  },
});
