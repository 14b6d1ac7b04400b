import type { Theme } from '@react-navigation/native';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import type { RouteEntry } from './screen';

/** What the navigator wants to know of a registered screen. The header takes the theme's colours. */
export const getScreenProps = ({ name, component, initialParams = {} }: RouteEntry, theme: Theme) => ({
  name,
  // The navigator's own type of a screen knows no parameters.
  component: component as React.ComponentType<object>,
  initialParams,
  options: (props: object) => {
    const { navigationOptions } = component;
    const own =
      typeof navigationOptions === 'function'
        ? navigationOptions({ ...(props as ScreenProps), theme })
        : navigationOptions;
    return NavigationHeaders.applyOverrides(own, theme);
  },
});
