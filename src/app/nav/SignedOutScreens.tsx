import { useTheme } from '@react-navigation/native';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { getScreenProps } from './getScreenProps';
import { RootStack } from './RootStack';
import { onboardingRoutes } from './routes/onboardingRoutes';

export function SignedOutScreens() {
  const theme = useTheme();

  return (
    <RootStack.Navigator screenOptions={NavigationHeaders.defaultHeader()}>
      <RootStack.Group navigationKey="unauth">
        {onboardingRoutes.map((entry) => (
          <RootStack.Screen key={entry.name} {...getScreenProps(entry, theme)} />
        ))}
      </RootStack.Group>
    </RootStack.Navigator>
  );
}
