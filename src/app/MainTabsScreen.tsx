import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ComponentType } from 'react';
import { Platform } from 'react-native';
import { AppSessionManager } from '@/features/account/AppSessionManager';
import { RouteConfig } from './nav/RouteConfig';
import { ActionTabBar } from './tabbar/ActionTabBar';

const Tabs = createBottomTabNavigator();

export function MainTabsScreen() {
  return (
    <Tabs.Navigator
      initialRouteName={AppSessionManager.getInitialRoute()}
      tabBar={(props) => <ActionTabBar {...props} />}
      // In browsers, the Tab key follows the order of the elements. If the tab bar came after an endless feed, it could
      // never be reached.
      screenOptions={{ headerShown: false, lazy: true, tabBarPosition: Platform.OS === 'web' ? 'top' : 'bottom' }}
    >
      {RouteConfig.getTabs().map(({ name, getComponent }) => (
        <Tabs.Screen key={name} name={name} getComponent={getComponent as () => ComponentType<object>} />
      ))}
    </Tabs.Navigator>
  );
}
