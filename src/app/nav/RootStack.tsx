import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentProps } from 'react';
import type { Presentation } from './presentations';

const Stack = createStackNavigator();

/** A stack that the navigator draws itself; the screens beneath stay attached. */
export const RootStack = {
  Group: Stack.Group,
  Screen: Stack.Screen,
  Navigator: (props: ComponentProps<typeof Stack.Navigator>) => (
    <Stack.Navigator {...props} detachInactiveScreens={false} />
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
