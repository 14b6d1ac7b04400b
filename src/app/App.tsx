import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import { InAppMessageModal } from '@/account/InAppMessageModal';
import { Device } from '@/core/Device';
import { phase } from '@/core/phase';
import { ReportContentModal } from '@/items/modals/moderation/ReportContentModal';
import { UserSuspendedModal } from '@/items/modals/moderation/UserSuspendedModal';
import { ItemActionSheet } from '@/items/sheets/item/ItemActionSheet';
import { ActionSheet } from '@/items/sheets/options/ActionSheet';
import { DialogHost } from '@/platform/DialogHost';
import { WalkthroughHost } from '@/platform/WalkthroughHost';
import { KVStatusBar } from '@/ui/kit/KVStatusBar';
import { ZephrinToast } from '@/ui/kit/ZephrinToast';
import { useTheme } from '@/ui/theme/useTheme';
import { LoadingView, PersonalizingView } from './LoadingView';
import { AppNavigator } from './nav/AppNavigator';
import { ZephrinNotification } from './overlays/ZephrinNotification';
import { launch } from './start/launch';

const Content = observer(function Content() {
  switch (phase.current) {
    case 'starting':
      return Device.isAndroid() ? null : <LoadingView />;
    case 'loading':
      return <PersonalizingView />;
    default:
      return (
        <>
          <AppNavigator signedIn={phase.current === 'main'} />
          <InAppMessageModal />
        </>
      );
  }
});

/** The root component: starts the app and draws the phase in which it is. */
export function App() {
  const { Layout, themeName } = useTheme().Theme;
  useEffect(launch, []);
  return (
    <View style={Layout.background}>
      <KVStatusBar barStyle="default" backgroundColor="transparent" translucent />
      <Content />
      <ZephrinToast />
      <ZephrinNotification />
      <ItemActionSheet />
      <ActionSheet />
      <ReportContentModal />
      <UserSuspendedModal />
      <WalkthroughHost />
      <DialogHost dark={themeName === 'dark'} />
    </View>
  );
}
