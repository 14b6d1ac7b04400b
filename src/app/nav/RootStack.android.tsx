import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { Presentation } from './presentations';

/** Android uses the native stack, for the system's own transitions. */
export const RootStack = createNativeStackNavigator();

export const PRESENTATIONS: Record<Presentation, NativeStackNavigationOptions> = {
  card: {},
  webview: { animation: 'none' },
  fullscreenModal: { presentation: 'modal' },
  transparentModal: { presentation: 'transparentModal', animation: 'fade' },
  slideUpTransparentModal: { presentation: 'transparentModal', animation: 'slide_from_bottom' },
  slideUpModal: { presentation: 'modal', animation: 'slide_from_bottom' },
};
