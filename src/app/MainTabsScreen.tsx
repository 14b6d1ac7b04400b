import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ComponentType } from 'react';
import { Platform } from 'react-native';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { ActionButtonModal } from '@/features/newPost/ActionButtonModal';
import { RouteConfig } from './nav/RouteConfig';
import { ActionTabBar } from './tabbar/ActionTabBar';

const Tabs = createBottomTabNavigator();

/** The first screen of a signed-in user: the five main tabs. */
export function MainTabsScreen() {
  return (
    <>
      <Tabs.Navigator
        initialRouteName={AppSessionManager.getInitialRoute()}
        tabBar={(props) => <ActionTabBar {...props} />}
        // In a browser the keyboard takes things in the order of the page: past a feed it would never get to the bar.
        screenOptions={{ headerShown: false, lazy: true, tabBarPosition: Platform.OS === 'web' ? 'top' : 'bottom' }}
      >
        {RouteConfig.getTabs().map(({ name, getComponent }) => (
          <Tabs.Screen key={name} name={name} getComponent={getComponent as () => ComponentType<object>} />
        ))}
      </Tabs.Navigator>
      <ActionButtonModal />
    </>
  );
}
