import type { ComponentType } from 'react';
import { BottomTrayModal } from '@/ui/kit/BottomTrayModal';
import type { TrayContentProps, TraySettings } from '@/ui/kit/tray/TrayContent';
import type { RouteName, ScreenProps } from '../nav/params';
import { defaultsOf, dressAs } from './wrapping';

/** Makes a tray of a screen. The screen's default properties say how the tray is set up. */
export function withBottomTray<N extends RouteName>(Component: ComponentType<TrayContentProps<N>>) {
  function WithTray(props: ScreenProps<N> & TraySettings) {
    const all = { ...(defaultsOf(Component) as TraySettings), ...(props as ScreenProps & TraySettings) };
    return <BottomTrayModal {...all} innerComponent={Component as ComponentType<TrayContentProps>} />;
  }
  const { navigationOptions } = BottomTrayModal;
  return Object.assign(dressAs(WithTray, Component, 'WithTray'), { navigationOptions });
}
