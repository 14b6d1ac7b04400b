import type { ComponentType } from 'react';
import { Constants } from '@/core/Constants';
import type { RouteName, ScreenProps } from '@/nav/params';
import { defaultsOf, dressAs } from '@/ui/kit/wrapping';
import { BottomTrayModal } from './BottomTrayModal';
import { CommentScreenWrapper } from './CommentScreenWrapper';
import type { TrayContentProps, TraySettings } from './tray/TrayContent';

/** Makes a tray of a screen, with the field for comments above it. The screen's default properties say how the tray is set up. */
export function withBottomTray<N extends RouteName>(Component: ComponentType<TrayContentProps<N>>) {
  function WithTray(props: ScreenProps<N> & TraySettings) {
    const all = { ...(defaultsOf(Component) as TraySettings), ...(props as ScreenProps & TraySettings) };
    const { origin } = (props.route.params ?? {}) as { origin?: string };
    return (
      <CommentScreenWrapper
        navigation={props.navigation}
        composeEventName={Constants.TODAYFEED_COMPOSE_EVENT}
        closeEvent="closeHomeFeedComposeEvent"
        origin={origin}
      >
        <BottomTrayModal {...all} innerComponent={Component as ComponentType<TrayContentProps>} />
      </CommentScreenWrapper>
    );
  }
  const { navigationOptions } = BottomTrayModal;
  return Object.assign(dressAs(WithTray, Component, 'WithTray'), { navigationOptions });
}
