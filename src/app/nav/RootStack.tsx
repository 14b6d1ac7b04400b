import { useIsFocused } from '@react-navigation/native';
import { createStackNavigator, Header, type StackNavigationOptions } from '@react-navigation/stack';
import type { ReactElement, ReactNode } from 'react';
import { Image, Platform, StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import type { RouteName } from '@/nav/params';
import { Reachable, type ReachableProps } from '@/platform/Reachable';
import { startImages } from '@/ui/art/startImages';
import { rest } from '../fetchRest';
import type { Presentation } from './presentations';

const Stack = createStackNavigator();

const BackArrow = ({ tintColor }: { tintColor: string }) => (
  <Image
    source={startImages.NavigationBackIcon}
    alt=""
    tintColor={tintColor}
    style={[styles.arrow, Platform.OS === 'web' && styles.inBrowser]}
  />
);

interface ScreenLayoutArgs {
  children: ReactElement;
  options: StackNavigationOptions;
  route: { name: string };
}

/** A screen under a tray or a dialog stays visible, but its buttons must not take the focus. */
const InFront = (props: Omit<ReachableProps, 'covered'>) => <Reachable covered={!useIsFocused()} {...props} />;
const inFront = ({ children, options, route }: ScreenLayoutArgs) => {
  const { title, headerTitle, headerShown = true } = options;
  const name = title || rest.here?.screenKinds[route.name as RouteName];
  return (
    <InFront isScreen name={name} isNamed={headerShown && !!title && !headerTitle} style={styles.screen}>
      {children}
    </InFront>
  );
};

/** Without a title the navigator would draw an empty heading, which screen readers stop at. */
const withoutHeading = { headerTitle: () => null };

/** As high as a `PageBar` below the status bar, so that the arrow stays in place from page to page. */
const browserHeader: StackNavigationOptions = {
  header: ({ options, ...props }) => (
    <InFront>
      <Header
        {...props}
        options={{
          ...(options.title === '' && withoutHeading),
          ...options,
          headerStatusBarHeight: Constants.STATUS_BAR_HEIGHT,
          headerStyle: [options.headerStyle, { height: Constants.STATUS_BAR_HEIGHT + 44 }],
        }}
      />
    </InFront>
  ),
};

/** A stack that the navigator draws itself; the screens beneath stay attached. In a browser it needs to hide them. */
export const RootStack = {
  Group: Stack.Group,
  Screen: Stack.Screen,
  Navigator: ({ screenOptions, children }: { screenOptions: StackNavigationOptions; children: ReactNode }) => (
    // In a browser a screen would otherwise be as high as its content, and the page would scroll instead of a list.
    <Stack.Navigator
      detachInactiveScreens={Platform.OS === 'web'}
      screenLayout={inFront}
      screenOptions={{
        cardStyle: { flex: 1 },
        headerBackImage: BackArrow,
        headerBackAccessibilityLabel: 'Back', // as on the pages that draw their own
        ...(Platform.OS === 'web' && browserHeader),
        ...screenOptions,
      }}
    >
      {children}
    </Stack.Navigator>
  ),
};

/** How each kind of screen comes in. */
export const PRESENTATIONS: Record<Presentation, StackNavigationOptions> = {
  card: {},
  webview: {},
  fullscreenModal: { presentation: 'card' },
  transparentModal: { presentation: 'transparentModal', animation: 'fade' },
  slideUpTransparentModal: { presentation: 'transparentModal', animation: 'slide_from_bottom' },
  slideUpModal: { presentation: 'modal', animation: 'slide_from_bottom' },
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  arrow: { width: 24, height: 24, margin: 10, resizeMode: 'contain' },
  inBrowser: { marginLeft: 0, marginRight: 20 }, // there the navigator adds 11 at the left; the rest is for the finger
});
