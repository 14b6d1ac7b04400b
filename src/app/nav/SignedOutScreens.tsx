import { useTheme } from '@react-navigation/native';
import { useEffect } from 'react';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { fetchAhead } from './fetchAhead';
import { getScreenProps } from './getScreenProps';
import { RootStack } from './RootStack';
import { RouteConfig } from './RouteConfig';

/** Signing in, signing up, and the set-up of a new account. */
export function SignedOutScreens() {
  const theme = useTheme();
  useEffect(() => fetchAhead(RouteConfig.onboarding), []);

  return (
    <RootStack.Navigator screenOptions={NavigationHeaders.defaultHeader()}>
      <RootStack.Group navigationKey="unauth">
        {RouteConfig.onboarding.map((entry) => (
          <RootStack.Screen key={entry.name} {...getScreenProps(entry, theme)} />
        ))}
      </RootStack.Group>
    </RootStack.Navigator>
  );
}
