import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import { Device } from '@/core/Device';
import { DialogHost } from '@/platform/DialogHost';
import { WalkthroughHost } from '@/platform/WalkthroughHost';
import { phase, type Phase } from '@/session/phase';
import { useTheme } from '@/ui/theme/useTheme';
import { KVStatusBar } from './KVStatusBar';
import { LoadingView } from './LoadingView';
import { AppNavigator } from './nav/AppNavigator';
import { Overlays } from './overlays/Overlays';
import { launch } from './start/launch';

function Content({ at }: { at: Phase }) {
  switch (at) {
    case 'starting':
    case 'loading':
      return <LoadingView started={at === 'loading'} />;
    default:
      return <AppNavigator signedIn={at === 'main'} />;
  }
}

export const App = observer(function App() {
  const { Colors, Layout, themeName } = useTheme().Theme;
  const loading = phase.current === 'loading';
  useEffect(launch, []);
  return (
    <View style={Layout.background}>
      <KVStatusBar
        barStyle="default"
        backgroundColor={loading && Device.isAndroid() ? Colors.PRIME_TANGERINE : 'transparent'}
        translucent
      />
      <Content at={phase.current} />
      <Overlays overScreens={!loading && phase.current !== 'starting'} overTabs={phase.current === 'main'} />
      <WalkthroughHost />
      <DialogHost dark={themeName === 'dark'} />
    </View>
  );
});
