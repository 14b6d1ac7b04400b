import type { ComponentType } from 'react';
import type { RouteName, ScreenProps } from '@/nav/params';
import { defaultsOf, dressAs } from '../wrapping';
import { BottomTrayModal } from './BottomTrayModal';
import type { TrayContentProps, TrayOverProps, TraySettings } from './TrayContent';

/**
 * Makes a tray of a screen, whose default properties say how the tray is set up. `Over` floats over the tray's lower
 * edge: `TrayExtras` where the tray shows comments.
 */
export function withBottomTray<N extends RouteName>(
  Component: ComponentType<TrayContentProps<N>>,
  Over?: ComponentType<TrayOverProps>,
) {
  function WithTray(props: ScreenProps<N> & TraySettings) {
    const all = { ...(defaultsOf(Component) as TraySettings), ...(props as ScreenProps & TraySettings) };
    const Inner = Component as ComponentType<TrayContentProps>;
    return <BottomTrayModal {...all} innerComponent={Inner} outerComponent={Over} />;
  }
  const { navigationOptions } = BottomTrayModal;
  return Object.assign(dressAs(WithTray, Component, 'WithTray'), { navigationOptions });
}
