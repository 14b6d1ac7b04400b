import { useTheme } from '@react-navigation/native';
import { useEffect } from 'react';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { MainTabsScreen } from '../MainTabsScreen';
import { getScreenProps } from './getScreenProps';
import { SIGNED_IN_GROUPS } from './presentations';
import { PRESENTATIONS, RootStack } from './RootStack';
import { RouteConfig } from './RouteConfig';
import { buildersRoutes } from './routes/buildersRoutes';
import { linkedGroupRoute } from './routes/groupRoutes';
import { setUpAhead } from './setUpAhead';

/** The tabs, and everything that opens over them. */
export function SignedInScreens() {
  const theme = useTheme();
  useEffect(() => setUpAhead([...RouteConfig.getTabs(), ...SIGNED_IN_GROUPS.flatMap(({ routes }) => routes)]), []);

  return (
    <StoreProvider>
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
    </StoreProvider>
  );
}
