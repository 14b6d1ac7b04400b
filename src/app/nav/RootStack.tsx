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

/**
 * Keeps a screen's buttons from being focused while a tray or dialog is open on top of it. The screen itself stays
 * visible.
 */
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

/** Without a title, the navigator would render an empty heading, which screen readers stop at. */
const withoutHeading = { headerTitle: () => null };

/**
 * Makes the header as tall as the status bar and a `PageBar` together, so that the back arrow is in the same place on
 * all pages.
 */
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

/**
 * The navigator for iOS and browsers. Screens that are covered by others stay attached on iOS, but have to be hidden in
 * browsers.
 */
export const RootStack = {
  Group: Stack.Group,
  Screen: Stack.Screen,
  Navigator: ({ screenOptions, children }: { screenOptions: StackNavigationOptions; children: ReactNode }) => (
    // Without `flex`, screens in browsers would be as tall as their content, and the page would scroll instead of the
    // list.
    <Stack.Navigator
      detachInactiveScreens={Platform.OS === 'web'}
      screenLayout={inFront}
      screenOptions={{
        presentation: 'card', // Without this, iPhones couldn't swipe back from pages on top of a tray or dialog.
        cardStyle: { flex: 1 },
        headerBackImage: BackArrow,
        headerBackAccessibilityLabel: 'Back', // The same label as on pages with their own header.
        ...(Platform.OS === 'web' && browserHeader),
        ...screenOptions,
      }}
    >
      {children}
    </Stack.Navigator>
  ),
};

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
  // The navigator already adds a left margin of 11. The right margin enlarges the touch target.
  inBrowser: { marginLeft: 0, marginRight: 20 },
});
