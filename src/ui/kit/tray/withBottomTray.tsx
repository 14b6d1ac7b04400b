import type { ComponentType } from 'react';
import type { RouteName, ScreenProps } from '@/nav/params';
import { defaultsOf, dressAs } from '../wrapping';
import { BottomTrayModal } from './BottomTrayModal';
import type { TrayContentProps, TrayOverProps, TraySettings } from './TrayContent';

/**
 * Turns a screen into a tray, configured by the screen's default properties. `Over` is rendered in front of the tray,
 * at its bottom edge. If the tray contains comments, pass `TrayExtras` as `Over`: it has the field for writing them.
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
