import { useTheme } from '@react-navigation/native';
import { when } from 'mobx';
import { useEffect } from 'react';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { startPicture } from '@/platform/startPicture';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { MainTabsScreen } from '../MainTabsScreen';
import { BelowLiveEvent } from './BelowLiveEvent';
import { getScreenProps } from './getScreenProps';
import { SIGNED_IN_GROUPS } from './presentations';
import { PRESENTATIONS, RootStack } from './RootStack';
import { RouteConfig } from './RouteConfig';
import { buildersRoutes } from './routes/buildersRoutes';
import { linkedGroupRoute } from './routes/groupRoutes';
import { setUpAhead } from './setUpAhead';

/** So long the tabs wait for their first cards under the picture of the start. */
const CARDS_MS = 3000;

/** The start is over when the first cards are there; what else may be on its way says so itself. */
function layOpen() {
  const { todayStore } = globalRootStore;
  const leave = () => startPicture.leave(true);
  return when(() => !!todayStore.todayFeedFetched || todayStore.todayFeedFailed, leave, {
    timeout: CARDS_MS,
    onError: leave,
  });
}

/** The tabs, and everything that opens over them. */
export function SignedInScreens() {
  const theme = useTheme();
  useEffect(layOpen, []);
  useEffect(() => setUpAhead([...RouteConfig.getTabs(), ...SIGNED_IN_GROUPS.flatMap(({ routes }) => routes)]), []);

  return (
    <StoreProvider>
      <BelowLiveEvent>
        <RootStack.Navigator screenOptions={NavigationHeaders.defaultHeader()}>
          <RootStack.Screen name="MainTabsScreen" component={MainTabsScreen} options={{ headerShown: false }} />
          <RootStack.Screen {...getScreenProps(linkedGroupRoute, theme)} navigationKey="auth" />
          {SIGNED_IN_GROUPS.map(({ presentation, routes }) => (
            <RootStack.Group key={presentation} navigationKey="auth" screenOptions={PRESENTATIONS[presentation]}>
              {routes.map((entry) => (
                <RootStack.Screen key={entry.name} {...getScreenProps(entry, theme)} />
              ))}
            </RootStack.Group>
          ))}
          {buildersRoutes.map((entry) => (
            <RootStack.Screen key={entry.name} {...getScreenProps(entry, theme)} />
          ))}
        </RootStack.Navigator>
      </BelowLiveEvent>
    </StoreProvider>
  );
}
