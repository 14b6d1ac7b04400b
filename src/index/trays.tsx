import type { ComponentProps, ComponentType } from 'react';
import { TrayExtras } from '@/features/comments/components/tray/TrayExtras';
import type { RouteName } from '@/nav/params';
import { BottomTrayModal as Tray } from '@/ui/kit/tray/BottomTrayModal';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { withBottomTray as withTray } from '@/ui/kit/tray/withBottomTray';

/** A tray with the comment field and buttons that float above it. */
export const BottomTrayModal = Object.assign(
  (props: ComponentProps<typeof Tray>) => <Tray outerComponent={TrayExtras} {...props} />,
  { navigationOptions: Tray.navigationOptions },
);

export const withBottomTray = <N extends RouteName>(Component: ComponentType<TrayContentProps<N>>) =>
  withTray(Component, TrayExtras);
