import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useTheme } from '@react-navigation/native';
import { Platform } from 'react-native';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { ActionButtonModal } from '@/features/newPost/ActionButtonModal';
import { getScreenProps } from './nav/getScreenProps';
import { RouteConfig } from './nav/RouteConfig';
import { ActionTabBar } from './tabbar/ActionTabBar';

const Tabs = createBottomTabNavigator();

/** The first screen of a signed-in user: the five main tabs. */
export function MainTabsScreen() {
  const theme = useTheme();
  return (
    <>
      <Tabs.Navigator
        initialRouteName={AppSessionManager.getInitialRoute()}
        tabBar={(props) => <ActionTabBar {...props} />}
        // In a browser the keyboard takes things in the order of the page: past a feed it would never get to the bar.
        screenOptions={{ headerShown: false, lazy: true, tabBarPosition: Platform.OS === 'web' ? 'top' : 'bottom' }}
      >
        {RouteConfig.getTabs().map((entry) => (
          <Tabs.Screen key={entry.name} {...getScreenProps(entry, theme)} />
        ))}
      </Tabs.Navigator>
      <ActionButtonModal />
    </>
  );
}
