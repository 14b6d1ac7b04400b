import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState, type ComponentType } from 'react';
import type { RouteName, RouteParams, ScreenProps } from '@/nav/params';
import { updates } from '@/platform/updates';
import { NotHereYet } from './NotHereYet';
import { ScreenLoading } from './ScreenLoading';

/** Header options as a screen declares them: a record, or a function of what the navigator gives. */
export type NavigationOptions =
  | object
  | ((props: { navigation: NavigationProp<ParamListBase>; route: ScreenProps['route']; theme: unknown }) => object);

type ScreenComponent<N extends RouteName> = ComponentType<ScreenProps<N>> & { navigationOptions?: NavigationOptions };

export interface RouteEntry {
  name: RouteName;
  component: ComponentType<ScreenProps> & { readonly navigationOptions?: NavigationOptions };
  initialParams?: object;
  /** Whether there is a screen, not only the notice that it is still to come. */
  isBuilt: boolean;
  /** Fetches the screen's code, so that it draws at once when it opens. */
  load(): Promise<void>;
}

/**
 * One row of the registry. The screen's module is fetched when the screen first opens, or ahead of that by `load`;
 * its static `navigationOptions` count from then on, and no header shows before.
 * Without `load` the row stands for a screen that does not exist yet.
 */
export function screen<N extends RouteName>(
  name: N,
  load?: () => Promise<{ default: ScreenComponent<N> }>,
  initialParams?: RouteParams[N],
): RouteEntry {
  let loaded: ScreenComponent<N> | undefined;

  const fetchModule = async () => {
    if (load && !loaded) loaded = (await load()).default;
  };

  function Screen(props: ScreenProps) {
    const { navigation } = props;
    const [, setReady] = useState(!!loaded);
    const [failed, setFailed] = useState(false);
    const Loaded = loaded;

    useEffect(() => {
      if (Loaded || failed) return;
      let open = true;
      fetchModule().then(
        () => open && setReady(true),
        () => open && setFailed(true),
      );
      return () => void (open = false);
    }, [Loaded, failed]);

    // The navigator asks for the options again, now that they are known.
    const late = useState(!Loaded)[0];
    useLayoutEffect(() => {
      if (Loaded && late) navigation.setOptions({});
    }, [Loaded, late, navigation]);

    // After an update the server may have no code for the version that is running.
    const tryAgain = () => {
      setFailed(false);
      void updates.fetch().then((isNew) => (isNew ? updates.restart() : undefined));
    };

    return Loaded ? <Loaded {...(props as ScreenProps<N>)} /> : <ScreenLoading failed={failed} onRetry={tryAgain} />;
  }
  Object.defineProperty(Screen, 'navigationOptions', {
    get: () => (loaded ? loaded.navigationOptions : { headerShown: false }),
  });

  return { name, component: load ? Screen : NotHereYet, initialParams, isBuilt: !!load, load: fetchModule };
}
