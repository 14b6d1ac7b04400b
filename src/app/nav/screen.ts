import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { ReactNode } from 'react';
import type { RouteName, RouteParams, ScreenProps } from '@/nav/params';
import * as screens from '../screens';
import { NotHereYet } from './NotHereYet';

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

// The compiler says here when a line of `screens/` names no route, or a screen that wants other parameters.
const built: { readonly [N in keyof typeof screens]: ScreenComponent<ScreenProps<N>> } = screens;

/** Whether a screen stands behind a name, not only the notice that it is still to come. */
export const isBuilt = (name: RouteName) => name in built;

export const componentOf = (name: RouteName): ScreenComponent =>
  isBuilt(name) ? built[name as keyof typeof built] : NotHereYet;

/** A row for the screen that `screens/` lists under the same name. */
export const screen = <N extends RouteName>(name: N, initialParams?: RouteParams[N]): RouteEntry => ({
  name,
  initialParams,
  getComponent: () => componentOf(name),
});
