import { useEffect, useLayoutEffect, useState, type ComponentType } from 'react';
import type { ScreenProps } from '@/nav/params';
import { startPicture } from '@/platform/startPicture';
import { rest, useRest } from '../fetchRest';
import type { LateName, RouteEntry } from './screen';
import { ScreenLoading } from './ScreenLoading';

/**
 * Creates a route whose screen may open before the rest of the app has loaded. Until then, it has no header, because
 * its `navigationOptions` aren't known yet.
 */
export function lateScreen(name: LateName): RouteEntry {
  function LateScreen(props: ScreenProps) {
    const { navigation } = props;
    const { all, failed, onRetry } = useRest();
    const late = useState(!all)[0];

    // Hide the splash screen, because a link may have opened this screen instead of the welcome screen, which normally
    // does that.
    useEffect(() => startPicture.leave(), []);

    // Make the navigator read the options again, now that they are known.
    useLayoutEffect(() => {
      if (all && late) navigation.setOptions({});
    }, [all, late, navigation]);

    if (!all) return <ScreenLoading failed={failed} onRetry={onRetry} />;
    const Screen = all.componentOf(name) as ComponentType<ScreenProps>;
    return (
      <all.StoreProvider>
        <Screen {...props} />
      </all.StoreProvider>
    );
  }
  Object.defineProperty(LateScreen, 'navigationOptions', {
    get: () => (rest.here ? rest.here.componentOf(name).navigationOptions : { headerShown: false }),
  });
  return { name, getComponent: () => LateScreen };
}
