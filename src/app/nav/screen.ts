import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { ReactNode } from 'react';
import type { RouteName, RouteParams, ScreenProps } from '@/nav/params';
import { screens } from '../screens';
import { guarded } from './guarded';

/** Header options as a screen declares them: a record, or a function of what the navigator gives. */
type NavigationOptions =
  | object
  | ((props: { navigation: NavigationProp<ParamListBase>; route: ScreenProps['route']; theme: unknown }) => object);

/** A screen with the parameters of its route; `never` stands for those of any. */
export type ScreenComponent<Props = never> = ((props: Props) => ReactNode) & {
  readonly navigationOptions?: NavigationOptions;
};

/** One row of the registry. */
export interface RouteEntry {
  name: RouteName;
  /** The screen, whose module is set up when it first opens. */
  getComponent(): ScreenComponent;
  initialParams?: object;
}

/** The pages that the second script brings; the first one has the others, with rows of their own. */
export type LateName = Exclude<RouteName, 'Builders' | 'EmailSignup' | 'MainTabsScreen' | 'Signin' | 'Welcome'>;

// The compiler reports here if `screens/` lacks a route, or if a screen needs other parameters.
const built: { readonly [N in LateName]: ScreenComponent<ScreenProps<N>> } = screens;

/** The same component for ever: the navigator would begin a new page for another one. */
const components = new Map<LateName, ScreenComponent>();

export function componentOf(name: LateName): ScreenComponent {
  const known = components.get(name) ?? guarded(built[name]);
  components.set(name, known);
  return known;
}

/** A row for the screen that `screens/` lists under the same name. */
export const screen = <N extends LateName>(name: N, initialParams?: RouteParams[N]): RouteEntry => ({
  name,
  initialParams,
  getComponent: () => componentOf(name),
});
