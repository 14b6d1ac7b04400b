import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { ReactNode } from 'react';
import type { RouteName, RouteParams, ScreenProps } from '@/nav/params';
import { screens } from '../screens';
import { guarded } from './guarded';

type NavigationOptions =
  | object
  | ((props: { navigation: NavigationProp<ParamListBase>; route: ScreenProps['route']; theme: unknown }) => object);

/** A screen component. `Props` defines its route's parameters, and `never` accepts any. */
export type ScreenComponent<Props = never> = ((props: Props) => ReactNode) & {
  readonly navigationOptions?: NavigationOptions;
};

export interface RouteEntry {
  name: RouteName;
  /** Returns the screen. Its module is set up on the first call. */
  getComponent(): ScreenComponent;
  initialParams?: object;
}

/** Names of the screens in `screens/`. */
export type LateName = Exclude<RouteName, 'Builders' | 'EmailSignup' | 'MainTabsScreen' | 'Signin' | 'Welcome'>;

// The compiler reports an error here if a route has no screen in `screens/`, or if the parameters of a route and its
// screen don't match.
const built: { readonly [N in LateName]: ScreenComponent<ScreenProps<N>> } = screens;

/** Cached, because the navigator would remount the screen if it got a new component. */
const components = new Map<LateName, ScreenComponent>();

export function componentOf(name: LateName): ScreenComponent {
  const known = components.get(name) ?? guarded(built[name]);
  components.set(name, known);
  return known;
}

/** Creates the route entry for the screen that `screens/` exports under this name. */
export const screen = <N extends LateName>(name: N, initialParams?: RouteParams[N]): RouteEntry => ({
  name,
  initialParams,
  getComponent: () => componentOf(name),
});
