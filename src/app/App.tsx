import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Device } from '@/core/Device';
import { createScreenCheck } from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { BelowLayers } from '@/platform/BelowLayers';
import { DialogHost } from '@/platform/DialogHost';
import { topDialog } from '@/platform/dialogRequests';
import { ignoreStrayTaps } from '@/platform/doubleTaps';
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

/** Returns a function that returns true until a screen, dialog or prompt opens or closes. */
function watchView() {
  const isSameScreen = createScreenCheck();
  const wasCovered = promptQueue.isOccupied();
  const dialog = topDialog();
  return () => isSameScreen() && promptQueue.isOccupied() === wasCovered && topDialog() === dialog;
}

export const App = observer(function App() {
  const { Colors, Layout, themeName } = useTheme().Theme;
  const loading = phase.current === 'loading';
  useEffect(launch, []);
  const [taps] = useState(() => ignoreStrayTaps(watchView));
  return (
    <View style={Layout.background} {...taps}>
      {/* Has no `barStyle`, which Android would apply on each render, overriding `updateBarStyle`. */}
      <KVStatusBar
        backgroundColor={loading && Device.isAndroid() ? Colors.PRIME_TANGERINE : 'transparent'}
        translucent
      />
      <BelowLayers>
        <Content at={phase.current} />
      </BelowLayers>
      <Overlays overScreens={!loading && phase.current !== 'starting'} overTabs={phase.current === 'main'} />
      <WalkthroughHost />
      <DialogHost dark={themeName === 'dark'} />
    </View>
  );
});
