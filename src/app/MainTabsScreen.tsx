import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useTheme } from '@react-navigation/native';
import { getScreenProps } from './nav/getScreenProps';
import { RouteConfig } from './nav/RouteConfig';
import { ActionButtonModal } from './newPost/ActionButtonModal';
import { AppSessionManager } from './session/AppSessionManager';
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
        screenOptions={{ headerShown: false, lazy: true }}
      >
        {RouteConfig.getTabs().map((entry) => (
          <Tabs.Screen key={entry.name} {...getScreenProps(entry, theme)} />
        ))}
      </Tabs.Navigator>
      <ActionButtonModal />
    </>
  );
}
