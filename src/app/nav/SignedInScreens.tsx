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
import { preloadScreens } from './preloadScreens';
import { SIGNED_IN_GROUPS } from './presentations';
import { PRESENTATIONS, RootStack } from './RootStack';
import { RouteConfig } from './RouteConfig';
import { buildersRoutes } from './routes/buildersRoutes';
import { linkedGroupRoute } from './routes/groupRoutes';

/** How long the splash screen waits for the first cards. */
const CARDS_TIMEOUT_MS = 3000;

/** Hides the splash screen when the first cards have loaded, fail to load or take too long. */
function hideSplashWhenReady() {
  const { todayStore } = globalRootStore;
  const leave = () => startPicture.leave(true);
  return when(() => !!todayStore.todayFeedFetched || todayStore.todayFeedFailed, leave, {
    timeout: CARDS_TIMEOUT_MS,
    onError: leave,
  });
}

export function SignedInScreens() {
  const theme = useTheme();
  useEffect(hideSplashWhenReady, []);
  useEffect(() => preloadScreens([...RouteConfig.getTabs(), ...SIGNED_IN_GROUPS.flatMap(({ routes }) => routes)]), []);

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
